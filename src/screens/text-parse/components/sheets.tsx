/*
 * Builds bottom sheets and the pills used to choose in them. Sheet supplies the modal, the tinted
 * ground and the close button, and LanguageSheet fills it with a title and a grid of pills.
 * Visibility and choice belong to the caller: the components report presses and change only when
 * new props arrive.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Button, CloseCircle, Grid, Modal, Text, useSafeSheetBottom } from '@/components';
import { Gradient } from '@/platform/views';
import { colors, gradients, radius, spacing } from '@/theme';

interface SheetProps {
  isVisible: boolean;
  onClose(): void;
}

const GROUND = [gradients.dialog[0]!, colors.fill];

/** Tinted sheet for white cards and buttons. */
export function Sheet({ isVisible, onClose, children }: SheetProps & { children: ReactNode }) {
  // Placed after styles.sheet in the style list, so it replaces the bottom part of the general
  // padding.
  const paddingBottom = useSafeSheetBottom(spacing.$24);
  return (
    <Modal model="sheet" isVisible={isVisible} onBackdropPress={onClose}>
      <Gradient colors={GROUND} style={[styles.sheet, { paddingBottom }]}>
        {children}
        <CloseCircle onPress={onClose} />
      </Gradient>
    </Modal>
  );
}

export const SheetTitle = ({ text }: { text: string }) => <Text text={text} weight="500" />;

interface PillProps {
  text: string;
  isChosen: boolean;
  fontSize?: number;
  style?: StyleProp<ViewStyle>;
  onPress(): void;
}

/**
 * The line height stays 26 whatever fontSize is passed, so pills with different font sizes keep
 * their text on the same line. The choice is also given to screen readers, not just shown by
 * colour.
 */
export const Pill = ({ text, isChosen, fontSize = 14, style, onPress }: PillProps) => (
  <Button
    type={isChosen ? 'primary' : 'default'}
    text={text}
    textProps={{ weight: '500', numberOfLines: 1, style: { fontSize, lineHeight: 26 } }}
    accessibilityState={{ selected: isChosen }}
    radius={18}
    style={[styles.pill, style]}
    onPress={onPress}
  />
);

interface LanguageSheetProps extends SheetProps {
  title: string;
  names: string[];
  chosenIndex: number;
  onChoose(index: number): void;
}

/**
 * The names serve as keys and must be unique. An index outside the list, such as -1, marks no pill
 * as chosen. The remaining props, isVisible and onClose, go to Sheet unchanged.
 */
export function LanguageSheet({
  title,
  names,
  chosenIndex,
  onChoose,
  ...sheet
}: LanguageSheetProps) {
  // Reports the choice before closing, also when the pill was already chosen.
  function choose(index: number) {
    onChoose(index);
    sheet.onClose();
  }
  return (
    <Sheet {...sheet}>
      <SheetTitle text={title} />
      <Grid columns={4} gap={{ x: 8, y: 14 }}>
        {names.map((name, index) => (
          <Pill
            key={name}
            text={name}
            isChosen={index === chosenIndex}
            onPress={() => choose(index)}
          />
        ))}
      </Grid>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  sheet: {
    gap: spacing.$16,
    padding: spacing.$16,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
  },
  pill: { height: 36 },
});
