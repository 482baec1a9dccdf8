/*
 * Draws a row with a rewind button, a play or pause button and the texts for position and length.
 * It keeps no state of its own: the parent passes `paused` and both times in, and learns of
 * presses through the two callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { PressableIcon, Text } from '@/components';
import { colors, spacing } from '@/theme';

export interface PlayControlsProps {
  paused: boolean;
  /**
   * Already formatted, like `length`; both are shown as they are.
   */
  position: string;
  length: string;
  onPlayPause(): void;
  onSeekToStart(): void;
  disabled?: boolean;
}

/** Buttons to rewind and to play or pause a preview, and its position. */
export function PlayControls({
  paused,
  position,
  length,
  onPlayPause,
  onSeekToStart,
  disabled = false,
}: PlayControlsProps) {
  // Shared by both buttons, so that they are dimmed and disabled together. The play button sets
  // `containerStyle` again after the spread, which replaces the one from here, so it has to list
  // `look.containerStyle` itself to keep the dimming.
  const look = {
    size: 24,
    disabled,
    color: disabled ? '#C5C9D1' : undefined,
    containerStyle: disabled && styles.disabled,
  };
  return (
    <View style={styles.row}>
      <PressableIcon
        {...look}
        icon="video_tostart"
        accessibilityLabel="回到开头"
        onPress={onSeekToStart}
      />
      <PressableIcon
        {...look}
        icon={paused ? 'video_play' : 'video_pause'}
        accessibilityLabel={paused ? '播放' : '暂停'}
        onPress={onPlayPause}
        containerStyle={[styles.play, look.containerStyle]}
      />
      <View style={styles.times}>
        <Text text={position} size="12" style={styles.time} />
        <Text text="/" size="12" style={styles.dim} />
        <Text text={length} size="12" style={[styles.time, styles.dim]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.$16,
    backgroundColor: colors.white,
  },
  play: { marginLeft: 130 },
  disabled: { opacity: 0.5 },
  times: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 2 },
  time: { color: colors.textSecondary, fontVariant: ['tabular-nums'] },
  dim: { color: '#A9AEB8' },
});
