import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableIcon, Slider, Text } from '@/components';
import type { Playback } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { $styles, colors, spacing } from '@/theme';

/** Just after seeking, a player still reports the old position for this long. */
const HOLD_MS = 350;

interface Props {
  playback: Playback;
  /** In seconds. Shown until the player knows the duration. */
  knownDuration?: number;
}

export const PlayControl = observer(({ playback, knownDuration = 0 }: Props) => {
  const [held, setHeld] = useState<number>();
  const release = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(release.current), []);

  function hold(seconds: number) {
    clearTimeout(release.current);
    setHeld(seconds);
  }

  function seek([seconds = 0]: number[]) {
    hold(seconds);
    playback.seek(seconds);
    release.current = setTimeout(() => setHeld(undefined), HOLD_MS);
  }

  const { isPaused } = playback;
  const time = held ?? playback.position;
  const duration = playback.duration || knownDuration;
  return (
    <View style={styles.row}>
      <PressableIcon
        icon={isPaused ? 'play_3' : 'pause_1'}
        size={20}
        color={colors.text}
        hitSlop={12}
        accessibilityLabel={isPaused ? '播放' : '暂停'}
        onPress={playback.status === 'failed' ? playback.retry : playback.toggle}
      />
      <Text text={formatDuration(time)} size="12" style={styles.time} />
      <Slider
        accessibilityLabel="播放进度"
        value={time}
        max={duration}
        step={1}
        thumbStyle={styles.thumb}
        style={$styles.flex1}
        onValueChange={hold}
        onSlidingComplete={seek}
      />
      <Text text={formatDuration(duration)} size="12" style={styles.time} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$10, margin: spacing.$16 },
  time: { color: colors.textSecondary, fontVariant: ['tabular-nums'] },
  thumb: { width: 16, height: 16 },
});
