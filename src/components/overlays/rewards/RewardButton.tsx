/*
 * Renders the wide button of the reward dialogs in layers: an optional black ground, the pressable
 * with its fill colour, the red gradient and the label. Disabling it blocks presses, fades the
 * pressable and turns the ground on.
 */
import { StyleSheet, View } from 'react-native';
import { Gradient } from '@/platform/views';
import { colors } from '@/theme';
import { PressableButton } from '../../buttons/PressableButton';
import { Text } from '../../Text';
import { rewardScale } from './layout';

interface RewardButtonProps {
  text: string;
  /** "red" is a gradient; "orange" is for secondary buttons. */
  look?: 'red' | 'orange';
  disabled?: boolean;
  onPress: () => void;
}

const RED = { angle: 301.91, colors: ['#FF0020', '#FF9E83'], locations: [0.2934, 0.7797] };

/**
 * The gradient comes before the text, since later siblings are drawn on top.
 */
export const RewardButton = ({ text, look = 'red', disabled, onPress }: RewardButtonProps) => (
  <View style={disabled && styles.ground}>
    <PressableButton
      disabled={disabled}
      style={[styles.button, look === 'orange' && styles.orange, disabled && styles.disabled]}
      onPress={onPress}
    >
      {look === 'red' && <Gradient {...RED} style={StyleSheet.absoluteFill} />}
      <Text text={text} size="20" numberOfLines={1} adjustsFontSizeToFit style={styles.label} />
    </PressableButton>
  </View>
);

/**
 * Shared by the ground and the button, so that no black corner shows. It is at least half the
 * height up to scale 1.5 (48 * 1.5 / 2 = 36), which keeps the ends round.
 */
const RADIUS = 36;

const styles = StyleSheet.create({
  /** Keeps the page from shining through a half-transparent button. */
  ground: { borderRadius: RADIUS, backgroundColor: colors.black },
  button: {
    width: 278 * rewardScale,
    height: 48 * rewardScale,
    borderRadius: RADIUS,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#EB5232',
  },
  orange: { backgroundColor: '#FFA741' },
  disabled: { opacity: 0.6 },
  label: { maxWidth: 258 * rewardScale, color: '#FFF9FB', fontWeight: '900' },
});
