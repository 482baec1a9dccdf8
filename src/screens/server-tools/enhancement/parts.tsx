/*
 * Supplies the shared layout of the start, style and result views: a scrolling column with a fixed
 * footer, white boxes, and rows of choices. Widths derive from the window or from the comparison's
 * stage size, which keeps the elements aligned on different screens. `Choices` puts a horizontal
 * scroller into a `Box`, and each `Choice` in it leaves the selection to its caller.
 */
import type { ComponentProps, ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text, useSafeAreaInsetsStyle } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { EntranceImage } from '../entrance/EntranceImage';
import { PictureButton } from '../entrance/PictureButton';
import { useStageSize } from './Comparison';

/** Column with a title picture, the content and a footer. */
export function Column({
  title,
  footer,
  children,
}: {
  /**
   * URL of a picture, not a text to show.
   */
  title?: string;
  /**
   * Placed below the scroll view, so it stays visible while the content scrolls. Its bottom margin
   * follows the safe area.
   */
  footer: ReactNode;
  children: ReactNode;
}) {
  const { width } = useWindowDimensions();
  return (
    <>
      <ScrollView contentContainerStyle={styles.column}>
        <EntranceImage url={title} width={width - 32} fallbackHeight={120} />
        {children}
      </ScrollView>
      <View style={[styles.footer, useSafeAreaInsetsStyle(['bottom'], 'margin')]}>{footer}</View>
    </>
  );
}

/**
 * Sets the size itself, and omits `width` and `height` from the props so that callers can't pass
 * them.
 */
export const FooterButton = (
  props: Omit<ComponentProps<typeof PictureButton>, 'width' | 'height'>,
) => <PictureButton {...props} width={useStageSize().width} height={50} />;

/**
 * 16 wider than the stage: in a window 390 wide, the stage takes 326 and the box 342.
 */
export const Box = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={[styles.box, { width: useStageSize().width + 16 }]}>
    <Text text={title} size="14" weight="600" />
    {children}
  </View>
);

export const Choices = ({ title, children }: { title: string; children: ReactNode }) => (
  <Box title={title}>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.choices}
    >
      {children}
    </ScrollView>
  </Box>
);

/**
 * Announced as a radio button, since one choice of a row is meant to be active. It keeps no state,
 * so a tap changes nothing until the caller passes a new `isChosen`.
 */
export const Choice = ({
  isChosen,
  onPress,
  children,
}: {
  isChosen: boolean;
  onPress(): void;
  children: ReactNode;
}) => (
  <Pressable
    accessibilityRole="radio"
    accessibilityState={{ checked: isChosen }}
    style={[styles.choice, isChosen && styles.chosen]}
    onPress={onPress}
  >
    {children}
  </Pressable>
);

/**
 * `flexGrow` lets short content fill the height and spread evenly, while longer content still
 * scrolls. A `choice` has a transparent border from the start, so `chosen` merely colours it and
 * nothing shifts by 1.5.
 */
const styles = StyleSheet.create({
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly', gap: spacing.$10 },
  footer: {
    alignItems: 'center',
    gap: spacing.$12,
    paddingTop: spacing.$10,
    paddingBottom: spacing.$16,
  },
  box: {
    gap: spacing.$8,
    padding: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  choices: { gap: spacing.$8 },
  choice: {
    minWidth: 62,
    alignItems: 'center',
    gap: spacing.$2,
    padding: spacing.$6,
    borderWidth: 1.5,
    borderColor: colors.transparent,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
  },
  chosen: { borderColor: colors.tint, backgroundColor: colors.tintFill },
});
