import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { PressableIcon, Slider, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, spacing } from '@/theme';
import type { Playback } from './Playback';

interface PlayerControlsProps {
  playback: Playback;
  /** Called when the user starts or stops dragging the seek bar. */
  hold(isHeld: boolean): void;
}

/** Buttons and seek bar above the video. */
export const PlayerControls = observer(({ playback, hold }: PlayerControlsProps) => {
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
      <View style={styles.bar}>
        <Text text={formatDuration(position)} size="12" style={styles.time} />
        <Slider
          value={position}
          max={duration || 1}
          step={0.1}
          disabled={!duration}
          onSlidingStart={() => hold(true)}
          onSlidingComplete={([seconds = 0]) => {
            hold(false);
            moveTo(seconds);
          }}
          maximumTrackTintColor="rgba(255, 255, 255, 0.4)"
          thumbStyle={styles.thumb}
          accessibilityLabel="播放进度"
          style={styles.slider}
        />
        <Text text={formatDuration(duration)} size="12" style={styles.time} />
      </View>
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
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    paddingHorizontal: spacing.$12,
    backgroundColor: colors.palette.overlay58,
  },
  slider: { flex: 1 },
  thumb: { width: 14, height: 14 },
  time: { color: colors.white, fontVariant: ['tabular-nums'] },
});
