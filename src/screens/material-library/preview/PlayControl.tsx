/*
 * Draws the play button and seek bar for a playback that the caller owns. While the user drags,
 * and for a short time after, the bar shows a held position instead of the reported one, so the
 * thumb doesn't jump back.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableIcon } from '@/components';
import { type Playback, SeekBar } from '@/media/player';
import { colors, spacing } from '@/theme';

/** Just after seeking, a player still reports the old position for this long. */
const HOLD_MS = 350;

interface Props {
  playback: Playback;
  /** In seconds. Shown until the player knows the duration. */
  knownDuration?: number;
}

/**
 * A duration of 0 from the player counts as unknown, so `||` falls through to `knownDuration`.
 */
export const PlayControl = observer(({ playback, knownDuration = 0 }: Props) => {
  // `undefined` means follow the player. 0 is a real held position, which is why the bar picks
  // with `??`.
  const [held, setHeld] = useState<number>();
  const release = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Stops a pending release from setting state after unmounting.
  useEffect(() => () => clearTimeout(release.current), []);

  // Cancels the pending release first. Otherwise a drag begun 200 ms after a seek would lose its
  // thumb to the old timer 150 ms later.
  function hold(seconds: number) {
    clearTimeout(release.current);
    setHeld(seconds);
  }

  // The bar passes a list of values. Only the first is used, and an empty list seeks to 0.
  function seek([seconds = 0]: number[]) {
    hold(seconds);
    playback.seek(seconds);
    release.current = setTimeout(() => setHeld(undefined), HOLD_MS);
  }

  const { isPaused } = playback;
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
      <SeekBar
        position={held ?? playback.position}
        duration={playback.duration || knownDuration}
        thumbStyle={styles.thumb}
        style={styles.bar}
        onValueChange={hold}
        onSlidingComplete={seek}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$10, margin: spacing.$16 },
  bar: { flex: 1, gap: spacing.$10 },
  thumb: { width: 16, height: 16 },
});
