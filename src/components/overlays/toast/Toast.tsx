/*
 * Draws one toast and animates it. It grows to full size when it mounts and fades once it is drawn
 * again with `isLeaving`, but it never removes itself. Two style tables with the same keys
 * describe its two forms, a strip below the top inset and a centred card, so the markup can read
 * either one.
 */
import { useEffect } from 'react';
import { Animated, Easing, StyleSheet, useAnimatedValue, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ToastOptions } from '@/services/overlays';
import { colors, radius } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { Icon } from '../../Icon';
import { Text } from '../../Text';

/**
 * `duration` is left out because the caller does the timing.
 */
export interface ToastProps extends Omit<ToastOptions, 'duration'> {
  message: string;
  isLeaving?: boolean;
}

/**
 * A type without an entry gives undefined, and the toast then has no icon.
 */
const icons: Record<string, IconKey | undefined> = {
  success: 'check_green',
  info: 'info_blue',
  error: 'info_red',
};

/**
 * Milliseconds of the fade. `showToast` waits just as long before it closes the layer; a shorter
 * wait would cut the fade off.
 */
export const TOAST_LEAVE_MS = 150;

function useToastMotion(isLeaving: boolean) {
  const opacity = useAnimatedValue(1);
  const scale = useAnimatedValue(0.3);
  useEffect(() => {
    // Critical damping would be 2 × √700, about 53. With 40 the box grows slightly past its full
    // size before it settles.
    Animated.spring(scale, {
      toValue: 1,
      stiffness: 700,
      damping: 40,
      mass: 1,
      useNativeDriver: true,
    }).start();
  }, []);
  useEffect(() => {
    // The mounted toast must be redrawn with the flag, since a new mount would start again at
    // scale 0.3.
    if (!isLeaving) return;
    Animated.timing(opacity, {
      toValue: 0,
      duration: TOAST_LEAVE_MS,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start();
  }, [isLeaving]);
  return { opacity, transform: [{ scale }] };
}

/**
 * The toast's content; `showToast` opens and closes it. Taps go through to what it covers, such as a
 * text field.
 */
export function Toast({
  message,
  type = 'info',
  textColor = colors.text,
  position = 'center',
  compact = false,
  isLeaving = false,
}: ToastProps) {
  const insets = useSafeAreaInsets();
  const motion = useToastMotion(isLeaving);
  // Both conditions are needed for the strip; `top` without `compact` still gives the card.
  const isStrip = position === 'top' && compact;
  const form = isStrip ? strip : card;
  const icon = icons[type];
  // The card's place fills the screen, so raising its lower edge by the inset moves the centre by
  // half of that: an inset of 34 lifts the card by 17.
  return (
    <View style={[form.place, isStrip ? { top: insets.top + 8 } : { bottom: insets.bottom }]}>
      <Animated.View style={[form.box, motion]} accessibilityLiveRegion="polite">
        {icon && <Icon icon={icon} size={isStrip ? 16 : 32} containerStyle={form.icon} />}
        <Text
          text={message}
          size={isStrip ? '13' : '15'}
          weight="500"
          numberOfLines={10}
          style={[form.text, { color: textColor }]}
        />
      </Animated.View>
    </View>
  );
}

const card = StyleSheet.create({
  place: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  box: {
    minWidth: 141,
    maxWidth: 240,
    paddingVertical: 18,
    paddingHorizontal: 12,
    backgroundColor: colors.white,
    borderRadius: radius.$12,
    boxShadow: '0px 0px 17.8px 0px #7A7A7A40',
  },
  icon: { alignItems: 'center', marginBottom: 14 },
  text: { textAlign: 'center' },
});

/**
 * `flexShrink` makes a long message wrap beside the icon instead of running out of the box.
 */
const strip = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    maxWidth: '92%',
    paddingVertical: 8,
    paddingHorizontal: 14,
    backgroundColor: colors.white,
    borderRadius: radius.$10,
    boxShadow: '0px 2px 12px 0px rgba(0,0,0,0.12)',
  },
  icon: {},
  text: { flexShrink: 1 },
});
