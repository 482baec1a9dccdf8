/*
 * Shows a play or pause button in the middle of the video and a seek bar along its bottom edge. It
 * keeps no state: position, duration and the paused and ended flags come from `playback`, and taps
 * and seeks go back to it. A drag is also reported through `hold`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { PressableIcon } from '@/components';
import { colors, spacing } from '@/theme';
import type { Playback } from './Playback';
import { SeekBar } from './SeekBar';

interface PlayerControlsProps {
  playback: Playback;
  /** Called when the user starts or stops dragging the seek bar. */
  hold(isHeld: boolean): void;
}

/** Buttons and seek bar above the video. */
export const PlayerControls = observer(({ playback, hold }: PlayerControlsProps) => {
  // `toggle` and `moveTo` are called without their object, so `Playback` has to keep them bound.
  const { position, duration, isPaused, hasEnded, toggle, moveTo } = playback;
  const isStopped = isPaused || hasEnded;
  return (
    <View pointerEvents="box-none" style={styles.layer}>
      <PressableIcon
        icon={isStopped ? 'play_3' : 'pause_1'}
        size={36}
        hitSlop={12}
        accessibilityLabel={isStopped ? '播放' : '暂停'}
        onPress={toggle}
      />
      <SeekBar
        isLight
        position={position}
        duration={duration}
        step={0.1}
        onSlidingStart={() => hold(true)}
        onSlidingComplete={([seconds = 0]) => {
          // The hold ends before the seek is made. If the slider reports an empty array, `seconds`
          // is 0.
          hold(false);
          moveTo(seconds);
        }}
        style={styles.bar}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.palette.overlay20,
  },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: spacing.$12,
    backgroundColor: colors.palette.overlay58,
  },
});
