import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PressableButton, Text, type TextProps } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface Props {
  text: string;
  isChosen: boolean;
  disabled?: boolean;
  textProps?: TextProps;
  style?: StyleProp<ViewStyle>;
  onPress(): void;
}

/** One choice among several: a ratio, a style, an effect, a tab, a topic. */
export const Chip = ({ text, isChosen, disabled, textProps, style, onPress }: Props) => (
  <PressableButton
    accessibilityState={{ selected: isChosen }}
    disabled={disabled}
    style={[styles.chip, isChosen && styles.chosen, style]}
    onPress={() => onPress()}
  >
    <Text
      text={text}
      size="13"
      weight={isChosen ? '600' : '400'}
      numberOfLines={1}
      {...textProps}
      style={[styles.label, isChosen && styles.chosenLabel]}
    />
  </PressableButton>
);

const styles = StyleSheet.create({
  chip: {
    minHeight: 34,
    justifyContent: 'center',
    paddingVertical: spacing.$4,
    paddingHorizontal: spacing.$4,
    borderWidth: 1,
    borderColor: colors.fill,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
  chosen: { borderColor: colors.tint, backgroundColor: colors.tintFill },
  label: { textAlign: 'center', color: colors.textSecondary },
  chosenLabel: { color: colors.tint },
});
