/*
 * Moves the playing position back or forward by a step that the user can choose. The chip between
 * the two arrows shows the step and opens `StepPopover` at its own measured place in the window.
 * The choice is kept here as state, so the next press of an arrow already uses it. A press first
 * tells the parent through `onStep`, then seeks, counting from where the media is at that moment.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, Text, Triangle } from '@/components';
import { clamp } from '@/services/clamp';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '../controls/look';
import { useRepeat } from '../controls/useRepeat';
import type { Seekable } from '../timeline/TrimRange';
import { type Anchor, formatStep, StepPopover } from './StepPopover';

interface FineTuneProps {
  media: Seekable;
  onStep(): void;
}

/** Buttons that move the playing position by a step, whose size the user can choose. */
export function FineTune({ media, onStep }: FineTuneProps) {
  // In milliseconds. The starting value is one of the popover's options, so a row is marked when
  // it first opens.
  const [step, setStep] = useState(1000);
  const [anchor, setAnchor] = useState<Anchor>();
  const chip = useRef<View>(null);

  // The measurement arrives in a callback, and the popover is only mounted once `anchor` is set.
  // Window coordinates are needed because the popover is placed against the window, not inside
  // this row.
  const handleOpenStepModal = () =>
    chip.current?.measureInWindow((x, y, width) => setAnchor({ x, y, width }));

  // Adds in whole milliseconds and keeps the target inside the media. At 9.6 of 10 seconds, a step
  // of 1000 gives 10600, which is clamped to 10 seconds.
  function move(milliseconds: number) {
    // Comes before `currentTime` is read, so that a parent which pauses here does so before the
    // target is worked out.
    onStep();
    const time = Math.round(media.currentTime * 1000) + milliseconds;
    media.seek(clamp(time / 1000, 0, media.duration));
  }
  return (
    <View style={[controlStyles.row, styles.group]}>
      <StepButton direction="left" onStep={() => move(-step)} />
      <Pressable
        ref={chip}
        accessibilityRole="button"
        accessibilityLabel="微调步长"
        onPress={handleOpenStepModal}
        style={[controlStyles.row, styles.chip]}
      >
        <Icon icon="clock_1" size={14} />
        <Text text={formatStep(step)} size="12" style={controlStyles.label} />
        <Icon icon="triangle_black" size={10} style={styles.arrow} />
      </Pressable>
      <StepButton direction="right" onStep={() => move(step)} />
      {anchor && (
        <StepPopover
          anchor={anchor}
          step={step}
          onSelect={setStep}
          onHide={() => setAnchor(undefined)}
        />
      )}
    </View>
  );
}

/**
 * The reversed row for "right" puts the dot behind the arrow's tip on both buttons. `useRepeat` is
 * a hook, which is why each button is its own component.
 */
const StepButton = ({ direction, onStep }: { direction: 'left' | 'right'; onStep(): void }) => (
  <Pressable
    {...useRepeat(onStep, { interval: 100 })}
    accessibilityRole="button"
    accessibilityLabel={direction === 'left' ? '后退' : '前进'}
    hitSlop={4}
    style={[
      controlStyles.centered,
      styles.button,
      { flexDirection: direction === 'left' ? 'row' : 'row-reverse' },
    ]}
  >
    <Triangle width={7} height={10} color={colors.white} direction={direction} />
    <View style={styles.dot} />
  </Pressable>
);

const styles = StyleSheet.create({
  group: { gap: spacing.$6 },
  chip: {
    height: 28,
    gap: spacing.$4,
    paddingHorizontal: spacing.$8,
    borderRadius: radius.$14,
    backgroundColor: colors.fill,
  },
  arrow: { transform: [{ rotate: '-90deg' }] },
  button: {
    width: 28,
    height: 28,
    gap: spacing.$2,
    borderRadius: 14,
    backgroundColor: colors.tint,
  },
  dot: { width: 3, height: 3, borderRadius: 1.5, backgroundColor: colors.white },
});
