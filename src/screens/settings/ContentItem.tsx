/*
 * Draws one row of the settings, and the small tag and info button that can stand beside its
 * title. The kind of row follows from the props: a boolean with `onValueChange` gives a switch, a
 * string with `onPress` gives a row that opens a choice.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet } from 'react-native';
import { ChoiceRow, PressableIcon, SwitchRow } from '@/components';
import { spacing } from '@/theme';
import { type IconKey, IMG_TAG_NEW } from '@/theme/pictures';

/**
 * Ties the type of the value to its handler, so a switch can't be given a text.
 */
type Value =
  { value: boolean; onValueChange(isOn: boolean): void } | { value: string; onPress(): void };

type ContentItemProps = Value & {
  icon: IconKey;
  title: string;
  note?: string;
  tag?: ReactNode;
};

export const NewTag = () => <Image source={IMG_TAG_NEW} style={styles.tag} />;

export const InfoButton = ({ onPress }: { onPress(): void }) => (
  <PressableIcon
    icon="warning_1"
    size={16}
    hitSlop={12}
    accessibilityLabel="说明"
    onPress={onPress}
  />
);

/** A setting with either a switch, or a text that opens the sheet with its options. */
export function ContentItem(props: ContentItemProps) {
  const look = { isLarge: true, style: styles.row };
  // Tests whether the key is present, not its value. This also narrows the union, so each row gets
  // the matching `value`.
  return 'onValueChange' in props ? (
    <SwitchRow {...look} {...props} />
  ) : (
    <ChoiceRow {...look} {...props} />
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 0,
    gap: spacing.$10,
    paddingVertical: spacing.$14,
    paddingHorizontal: 0,
  },
  tag: { width: 30, height: 16 },
});
