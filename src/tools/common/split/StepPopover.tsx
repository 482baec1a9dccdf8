/*
 * Lets the user pick the step size in a small popover above the chip that opened it. The component
 * renders nothing in its own place; its content goes to `useLayer`. Closing takes two stages:
 * `close` only sets `isLeaving`, which starts the fade-out, and the end of that animation calls
 * `onHide`, on which the parent unmounts it.
 */
import { useEffect, useState } from 'react';
import {
  Animated,
  Image,
  Pressable,
  StyleSheet,
  useAnimatedValue,
  useWindowDimensions,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { OutsideArea, Text, Triangle, useLayer } from '@/components';
import { clamp } from '@/services/clamp';
import { colors, radius, spacing } from '@/theme';
import { IMG_MEDIA_PICKER_ALBUM_SELECT } from '@/theme/pictures';
import { controlStyles } from '../controls/look';

/** In milliseconds. */
const FINE_TUNE_STEPS = [10_000, 1000, 100, 10];
/**
 * Fixed, because the left edge is computed from it before anything is laid out.
 */
const WIDTH = 180;
/**
 * Smallest distance from the left and right window edges, and from the top safe area.
 */
const MARGIN = 16;
/** Distance from the popover's top to the top of the chip below it. */
const RISE = 254;

/**
 * Takes milliseconds and shows seconds: 10_000 becomes "10 秒" and 10 becomes "0.01 秒".
 */
export const formatStep = (step: number): string => `${step / 1000} 秒`;

/** Window position of the chip that opens the popover. */
export interface Anchor {
  x: number;
  y: number;
  width: number;
}

interface StepPopoverProps {
  anchor: Anchor;
  step: number;
  onSelect(step: number): void;
  /** Called after the closing animation. */
  onHide(): void;
}

export function StepPopover({ anchor, step, onSelect, onHide }: StepPopoverProps) {
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const [isLeaving, setLeaving] = useState(false);
  // Runs from 0 to 1 and drives both the opacity and the scale, so they stay in step.
  const shown = useAnimatedValue(0);
  // Runs on mount to open and again when `isLeaving` turns true. If the user closes during the
  // opening spring, the second animation stops the first, whose callback also fires. That callback
  // still sees `isLeaving` as false and does nothing, so only the closing animation calls
  // `onHide`.
  useEffect(() => {
    const motion = isLeaving
      ? Animated.timing(shown, { toValue: 0, duration: 150, useNativeDriver: true })
      : Animated.spring(shown, { toValue: 1, tension: 150, friction: 8, useNativeDriver: true });
    motion.start(() => isLeaving && onHide());
  }, [isLeaving]);

  const close = () => setLeaving(true);
  // The right edge lies 20 beyond the chip's, unless the window is too narrow. With a chip at x
  // 250, 80 wide, in a window of 390, left is 250 + 80 + 20 - 180 = 170, within the limits of 16
  // and 194. A chip near the top would give a negative top, so the safe area plus the margin takes
  // over.
  const place = {
    left: clamp(anchor.x + anchor.width + 20 - WIDTH, MARGIN, window.width - WIDTH - MARGIN),
    top: Math.max(insets.top + MARGIN, anchor.y - RISE),
  };
  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [0.85, 1] });
  useLayer(
    <>
      <Animated.View style={[styles.backdrop, { opacity: shown }]} />
      <OutsideArea onPress={close} />
      <Animated.View style={[styles.popover, place, { opacity: shown, transform: [{ scale }] }]}>
        <Text text="微调步长设置" size="14" weight="600" />
        <Text text="每次点击前进/后退移动的时间" size="11" style={styles.subtitle} />
        {FINE_TUNE_STEPS.map((option) => (
          <Pressable
            key={option}
            accessibilityRole="button"
            onPress={() => {
              // The parent has the new step at once, while the popover is still fading out.
              onSelect(option);
              close();
            }}
            style={[controlStyles.row, styles.option]}
          >
            <Text text={formatStep(option)} size="14" style={option === step && styles.chosen} />
            {option === step && (
              <Image source={IMG_MEDIA_PICKER_ALBUM_SELECT} style={styles.check} />
            )}
          </Pressable>
        ))}
        <Triangle width={16} height={8} color={colors.white} style={styles.pointer} />
      </Animated.View>
    </>,
    isLeaving,
    close,
  );
  return null;
}

/**
 * `pointer` hangs below the box by exactly its own height of 8, so its base touches the lower
 * edge.
 */
const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.palette.overlay10 },
  popover: {
    position: 'absolute',
    width: WIDTH,
    paddingTop: spacing.$14,
    paddingHorizontal: spacing.$14,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
    boxShadow: '0px 4px 16px 0px rgba(0, 0, 0, 0.15)',
  },
  subtitle: { marginTop: spacing.$4, marginBottom: spacing.$10, color: colors.textHint },
  option: {
    height: 42,
    justifyContent: 'space-between',
    borderTopWidth: 1,
    borderTopColor: colors.border,
  },
  chosen: { fontWeight: '700', color: colors.tint },
  check: { width: 16, height: 16 },
  pointer: { position: 'absolute', right: 24, bottom: -8 },
});
