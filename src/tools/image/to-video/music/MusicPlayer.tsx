/*
 * Plays a piece of music and shows where it is, with a play button, a wave and a slider. The
 * playing is done by a video view of no size, which is mounted once the preview has a URI and
 * reports its events to the preview and to the music. Those objects hold the state, and the
 * observers redraw from it, so the components keep none of their own. The view is keyed by the
 * URI, so another file gets a new view and the old one is cleaned up first.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ActivityIndicator, AppState, Image, StyleSheet, View } from 'react-native';
import { PlayButton, Slider, Text } from '@/components';
import { DecorativeWave } from '@/media/player';
import { VideoView } from '@/platform/views';
import { formatDuration } from '@/services/formatters';
import { $styles, colors, spacing } from '@/theme';
import { ICONS } from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import type { Music } from './Music';

const Sound = observer(({ music }: { music: Music }) => {
  const { preview } = music;
  // Subscribes once per mount. The empty dependency list is enough because a new URI remounts the
  // component through its key.
  useEffect(() => {
    // Every state except "active" pauses the sound. Coming back does not resume it, so the user
    // has to press play again.
    const watch = AppState.addEventListener(
      'change',
      (state) => state === 'active' || preview.pause(),
    );
    // Runs when the URI changes or the player goes away. The pause brings the preview's state in
    // line with a view that no longer exists.
    return () => {
      watch.remove();
      preview.pause();
    };
  }, []);
  // The volume is a percentage that may go up to 200, but the view gets at most 1. So 50 plays at
  // 0.5, while 150 sounds the same here as 100.
  return (
    <VideoView
      ref={preview.connect}
      source={{ uri: preview.uri }}
      paused={preview.isPaused}
      volume={Math.min(1, music.volume / 100)}
      progressUpdateInterval={100}
      onLoad={preview.loaded}
      onError={preview.failed}
      onProgress={music.progressed}
      onPlaybackStateChanged={preview.changed}
      onEnd={music.ended}
      style={styles.hidden}
    />
  );
});

/** The bars show the position in the whole file. The slider and the times refer to the range. */
export const MusicPlayer = observer(({ music }: { music: Music }) => {
  const { preview, audioSource, clock, startTime, endTime } = music;
  // With a range from 10 to 40 and the clock at 12, the offset is 2 and the length 30. A clock
  // before the start counts as 0.
  const [offset, length] = [Math.max(0, clock - startTime), endTime - startTime];
  // The slider covers the wave, and its tracks are transparent so that just the thumb shows on
  // top. An empty range still gets a maximum of 0.1, and an unknown duration puts the wave at 0
  // instead of dividing by zero.
  return (
    <View style={[controlStyles.row, styles.player]}>
      {!!preview.uri && <Sound key={preview.uri} music={music} />}
      {preview.status === 'loading' ? (
        <ActivityIndicator color={colors.tint} style={styles.disc} />
      ) : (
        <PlayButton
          poster={audioSource?.thumbnail ?? Image.resolveAssetSource(ICONS.audio_fill).uri}
          paused={preview.isPaused}
          onPress={music.toggle}
        />
      )}
      <View style={$styles.flex1}>
        <View style={styles.track}>
          <DecorativeWave progress={preview.duration ? clock / preview.duration : 0} />
          <Slider
            accessibilityLabel="播放进度"
            value={offset}
            max={Math.max(0.1, length)}
            step={0.1}
            onValueChange={music.scrub}
            onSlidingComplete={([value = 0]) => music.finishScrub(value)}
            minimumTrackTintColor={colors.transparent}
            maximumTrackTintColor={colors.transparent}
            thumbTintColor={colors.tint}
            thumbStyle={styles.thumb}
            style={StyleSheet.absoluteFill}
          />
        </View>
        <View style={styles.times}>
          <Text text={formatDuration(offset)} size="11" style={controlStyles.dim} />
          <Text text={formatDuration(length)} size="11" style={controlStyles.dim} />
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  hidden: { position: 'absolute', width: 0, height: 0 },
  player: { gap: spacing.$14 },
  disc: { width: 54, height: 54 },
  track: { height: 40, justifyContent: 'center' },
  thumb: { width: 2, height: 36, borderRadius: 1 },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
});
