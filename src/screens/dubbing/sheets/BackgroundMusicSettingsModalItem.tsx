/*
 * Renders a titled row with a minus and a plus button around a number. The row holds no state:
 * each press passes the new number to onValueChange, and the display follows once the parent hands
 * it back.
 */
import { StyleSheet, View } from 'react-native';
import { PressableIcon, Text } from '@/components';
import { colors } from '@/theme';

interface Props {
  title: string;
  /**
   * Has to be a whole number, since each press moves it by 1. At 0 the minus button does nothing;
   * there is no upper limit.
   */
  value: number;
  onValueChange(value: number): void;
}

/** Stepper for whole seconds, starting at 0. */
export const BackgroundMusicSettingsModalItem = ({ title, value, onValueChange }: Props) => (
  <View style={styles.row}>
    <Text text={title} size="14" weight="500" />
    <View style={[styles.row, styles.pill]}>
      <PressableIcon
        icon="decrease_1"
        size={24}
        accessibilityLabel={`减少${title}`}
        containerStyle={styles.step}
        onPress={() => value > 0 && onValueChange(value - 1)}
      />
      <Text text={value} size="14" weight="500" style={styles.value} />
      <PressableIcon
        icon="plus_1"
        size={24}
        color={colors.black}
        accessibilityLabel={`增加${title}`}
        containerStyle={styles.step}
        onPress={() => onValueChange(value + 1)}
      />
    </View>
  </View>
);

/**
 * The number has a fixed width, so the buttons do not shift when 9 becomes 10.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  pill: { borderRadius: 15, backgroundColor: colors.palette.neutral150 },
  step: { width: 33, height: 30, alignItems: 'center', justifyContent: 'center' },
  value: { width: 30, textAlign: 'center' },
});
