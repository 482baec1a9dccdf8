/*
 * Draws a switch whose knob position and colour both follow one animated number from 0 to 1. A
 * press gives light haptic feedback and reports the opposite of `value`; nothing moves until the
 * parent passes the new `value`, which starts the animation.
 */
import { useEffect } from 'react';
import {
  Animated,
  Pressable,
  type StyleProp,
  StyleSheet,
  useAnimatedValue,
  View,
  type ViewStyle,
} from 'react-native';
import { hapticLight } from '@/services/haptics';
import { colors } from '@/theme';

const sizes = {
  small: { width: 36, height: 20 },
  medium: { width: 44, height: 24 },
  large: { width: 52, height: 30 },
};
/**
 * Space between the knob and the edge of the switch, on every side.
 */
const margin = 2;

export interface SwitchProps {
  value?: boolean;
  onValueChange?: (value: boolean) => void;
  onColor?: string;
  offColor?: string;
  size?: keyof typeof sizes;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** What the switch sets, for screen readers. */
  accessibilityLabel: string | undefined;
}

/** A controlled component: `value` has to follow `onValueChange`. */
export function Switch({
  value = false,
  onValueChange,
  onColor = colors.tint,
  offColor = '#D7E2EF',
  size = 'medium',
  disabled = false,
  style,
  accessibilityLabel,
}: SwitchProps) {
  const { width, height } = sizes[size];
  // For the medium size, 24 - 2 * 2 = 20.
  const knob = height - 2 * margin;
  // Starts at the current state, so a switch that is on at first does not slide there.
  const on = useAnimatedValue(value ? 1 : 0);

  useEffect(() => {
    Animated.timing(on, { toValue: value ? 1 : 0, duration: 160, useNativeDriver: true }).start();
  }, [value]);

  const toggle = () => {
    hapticLight();
    onValueChange?.(!value);
  };
  // The medium knob moves 44 - 24 = 20 points, from 2 to 22. Its right edge is then at 42, again 2
  // from the end.
  const shift = on.interpolate({ inputRange: [0, 1], outputRange: [0, width - height] });
  return (
    <View style={[disabled && styles.disabled, style]}>
      <Pressable
        accessibilityRole="switch"
        accessibilityState={{ checked: value, disabled }}
        accessibilityLabel={accessibilityLabel}
        disabled={disabled}
        hitSlop={8}
        onPress={toggle}
        style={{ width, height, borderRadius: height / 2, backgroundColor: offColor }}
      >
        <Animated.View
          style={[styles.on, { opacity: on, borderRadius: height / 2, backgroundColor: onColor }]}
        />
        <Animated.View
          style={[
            styles.knob,
            { width: knob, height: knob, borderRadius: knob / 2 },
            { transform: [{ translateX: shift }] },
          ]}
        />
      </Pressable>
    </View>
  );
}

/**
 * `on` is a full-size layer in the on colour that fades in over the off colour. Opacity and
 * transforms both work with the native driver, so one animated value can run the fade and the
 * knob.
 */
const styles = StyleSheet.create({
  disabled: { opacity: 0.4 },
  on: StyleSheet.absoluteFill,
  knob: {
    position: 'absolute',
    top: margin,
    left: margin,
    backgroundColor: colors.white,
    boxShadow: '0px 1px 3px rgba(0, 0, 0, 0.2)',
  },
});
