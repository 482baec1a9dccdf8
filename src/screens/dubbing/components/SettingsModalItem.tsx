/*
 * Shows one adjustable number as a titled row above a slider. The parent owns the value: dragging
 * and resetting only call its handlers, and the badge and the slider follow when it passes the new
 * `value` back.
 */
import { StyleSheet, View } from 'react-native';
import { PressableIcon, Slider, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface Props {
  title: string;
  value: number;
  description?: string;
  /**
   * Used for the badge alone; the slider gets the plain number. Without it, 1.5 is shown as "1.5".
   */
  valueFormatter?(value: number): string;
  min: number;
  max: number;
  step: number;
  onValueChange(value: number): void;
  /**
   * Gets no value, so the parent has to know the default and set it.
   */
  onReset(): void;
}

export const ValueBadge = ({ text }: { text: string }) => (
  <Text text={text} size="12" weight="600" style={styles.value} />
);

/** Titled slider that shows its value and can be reset to the default. */
export function SettingsModalItem({
  title,
  description,
  valueFormatter = String,
  onReset,
  ...slider
}: Props) {
  return (
    <View style={styles.item}>
      <View style={styles.row}>
        <Text text={title} size="14" weight="500" />
        <ValueBadge text={valueFormatter(slider.value)} />
        <Text text={description} size="11" numberOfLines={1} style={styles.description} />
        <PressableIcon
          icon="refresh_blue"
          size={18}
          hitSlop={10}
          accessibilityLabel={`重置${title}`}
          onPress={onReset}
        />
      </View>
      <Slider {...slider} accessibilityLabel={title} />
    </View>
  );
}

/**
 * The description takes the width that is left, which keeps the reset icon at the right end.
 */
const styles = StyleSheet.create({
  item: { gap: spacing.$2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  value: {
    paddingHorizontal: spacing.$8,
    paddingVertical: spacing.$2,
    borderRadius: radius.$10,
    color: colors.tint,
    backgroundColor: colors.tint10,
  },
  description: { flex: 1, color: colors.textDim },
});
