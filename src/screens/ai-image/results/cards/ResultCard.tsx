/*
 * Draws the card that the result views share: a notice, a header with a count and buttons, tabs,
 * and then the content or a text for an empty result. It also provides the inner width, so that
 * contents can fit themselves to the card without measuring it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AiNotice, Button, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

const PADDING = spacing.$14;

/**
 * Subtracts the page margin and the card padding on both sides. With a margin of 16 and a padding
 * of 14, a window of 375 would leave 315.
 */
export const useInnerWidth = (): number =>
  useWindowDimensions().width - 2 * (spacing.page + PADDING);

export interface CardAction {
  /**
   * Also the React key of the button, so the texts within one card must differ.
   */
  text: string;
  enableHaptics?: boolean;
  onPress(): void;
}

interface Props {
  title?: string;
  /** Shows that the content is AI-generated. */
  hasNotice?: boolean;
  count?: string;
  /** Replaces `count` when pictures are selected. */
  pickedCount?: string;
  actions?: CardAction[];
  /** Between the header and the content. Also shown without content. */
  tabs?: ReactNode;
  /** Shows `emptyText` instead of the content, and only the title in the header. */
  isEmpty?: boolean;
  emptyText?: string;
  children?: ReactNode;
}

/**
 * The wrapper calls `onPress` without arguments, so handlers do not receive what the button
 * passes.
 */
export const CardButton = ({ onPress, ...action }: CardAction) => (
  <Button
    {...action}
    type="secondary"
    textProps={{ size: '12', weight: '500' }}
    style={styles.button}
    onPress={() => onPress()}
  />
);

/**
 * The count and the actions belong to the header, so a card without a title shows neither.
 */
export const ResultCard = ({ title, count, pickedCount, actions, isEmpty, ...props }: Props) => (
  <View style={cardStyles.card}>
    {props.hasNotice && <AiNotice />}
    {!!title && (
      <View style={styles.header}>
        <Text text={title} size="15" weight="600" />
        {!isEmpty && (
          <>
            <Text
              text={pickedCount ?? count}
              size="12"
              style={[styles.count, !!pickedCount && styles.picked]}
            />
            {actions?.map((action) => (
              <CardButton key={action.text} {...action} />
            ))}
          </>
        )}
      </View>
    )}
    {props.tabs}
    {isEmpty ? <Text text={props.emptyText} size="13" style={cardStyles.dim} /> : props.children}
  </View>
);

/**
 * The border takes 1 of `PADDING`, so that border and padding together equal what `useInnerWidth`
 * subtracts.
 */
export const cardStyles = StyleSheet.create({
  card: {
    gap: spacing.$10,
    padding: PADDING - 1,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  dim: { color: colors.textDim },
});

/**
 * `count` takes the free width and so pushes the buttons to the right edge.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  count: { flex: 1, color: colors.textDim },
  picked: { color: colors.success },
  button: { height: 28, paddingHorizontal: spacing.$12, borderRadius: radius.$14 },
});
