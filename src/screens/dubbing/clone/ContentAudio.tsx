/*
 * Shows the finished recording as a small player with waveform, times and buttons to trim or
 * delete it. `usePeaks` supplies the waveform and `usePlayback` the player element with its state,
 * both for the same file; trimming and deleting are left to the `Take`. The player element is
 * rendered outside the check for peaks, so the audio can load while the spinner is still showing.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlayButton, PressableIcon, Spinner, Text } from '@/components';
import { usePlayback } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { showToast } from '@/services/overlays';
import { $styles, colors, radius, spacing } from '@/theme';
import { usePeaks, Waveform } from '../components/Waveform';
import { DubbingController } from '../model/DubbingController';
import type { Take } from './Take';

/**
 * Takes seconds, whereas `take.duration` is in milliseconds.
 */
const Time = ({ seconds }: { seconds: number }) => (
  <Text text={formatDuration(seconds)} size="10" style={styles.time} />
);

/** Player for the current recording, which can be trimmed or deleted. */
export const ContentAudio = observer(({ take }: { take: Take }) => {
  const peaks = usePeaks(take.audioUri);
  // The player reports seconds: 7.4321 is stored as 7432 ms. If the result is 0 or NaN, `||` keeps
  // the length known so far.
  const { playback, player } = usePlayback(take.audioUri, {
    onLoad: ({ duration }) => take.setDuration(Math.round(duration * 1000) || take.duration),
  });
  // The callback returns `pause` as its cleanup, so playback stops when the screen loses focus,
  // not when it gains it.
  useFocusEffect(useCallback(() => playback.pause, [playback]));
  // Switching tabs inside the screen does not take its focus away, so this pauses on a change of
  // the tab index. It also runs once on mount. Reading the index during render is what makes the
  // observer notice the change.
  useEffect(playback.pause, [DubbingController.shared().tabActiveIndex]);

  function toggle() {
    // A failed player cannot be toggled, so the tap explains the problem instead.
    if (playback.status === 'failed') showToast('录音无法播放，请重新录制', { type: 'error' });
    else playback.toggle();
  }

  // Milliseconds to seconds, to match `playback.position`. With 8000 ms the total is 8, and a
  // position of 2 gives a progress of 0.25. A total of 0 makes `total && …` yield 0 and avoids the
  // division.
  const total = take.duration / 1000;
  return (
    <View style={styles.card}>
      {player}
      {peaks ? (
        <>
          <PlayButton size={58} paused={playback.isPaused} onPress={toggle} />
          <View style={$styles.flex1}>
            <Waveform peaks={peaks} progress={total && playback.position / total} height={40} />
            <View style={styles.times}>
              <Time seconds={playback.position} />
              <Time seconds={total} />
            </View>
          </View>
          <PressableIcon
            icon="cut_1"
            size={18}
            color={colors.tint}
            accessibilityLabel="裁剪录音"
            containerStyle={styles.trim}
            onPress={take.didTrimAudioButtonClicked}
          />
          <PressableIcon
            icon="close_1"
            size={8}
            color={colors.white}
            hitSlop={10}
            accessibilityLabel="删除录音"
            containerStyle={styles.remove}
            onPress={take.didDeleteAudioButtonClicked}
          />
        </>
      ) : (
        <Spinner />
      )}
    </View>
  );
});

/**
 * Style of a circle with centred content: the radius is half the size, so 32 gives 16.
 */
const disc = (size: number) =>
  ({
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
  }) as const;

/**
 * The negative offsets of `remove` let the delete button overlap the card's corner, so the card
 * must not clip its content.
 */
const styles = StyleSheet.create({
  card: {
    height: 88,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$12,
    paddingHorizontal: spacing.$14,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { color: colors.textDim },
  trim: { ...disc(32), backgroundColor: colors.tint10 },
  remove: {
    ...disc(18),
    position: 'absolute',
    top: -4,
    right: -4,
    backgroundColor: colors.palette.neutral500,
  },
});
