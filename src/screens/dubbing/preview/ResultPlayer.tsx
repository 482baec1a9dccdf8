/*
 * Plays a dubbing result and draws its waveform, which doubles as the seek bar. `AudioWave` gets
 * the remote `uri` and reports a local path once it has the sound; that path becomes the playback
 * source. If the waveform cannot be read, the `uri` itself is played. The playback state then
 * decides between spinner and play button, and whether times or a failure hint appear. Until a
 * path arrives, a random waveform fills the space.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon, PlayButton } from '@/components';
import { DecorativeWave, usePlayback, waveColor } from '@/media/player';
import { Gradient } from '@/platform/views';
import { clamp } from '@/services/clamp';
import { formatDuration } from '@/services/formatters';
import { colors } from '@/theme';
import { AudioWave } from '../components/AudioWave';
import { ScaledText, scaled } from '../components/pageScale';

const FAKE_BARS = 80;
const WAVE_HEIGHT = scaled(48);

/**
 * Stands in for the real waveform. Heights run from 0.15 up to just under 0.85, and the value
 * given to `waveColor` follows the height: a bar of 0.5 yields 0.4 + 0.5 * 0.4 = 0.6.
 */
function FakeWaveform() {
  // The initializer runs once per mount, so the bars keep their heights when the player renders
  // again.
  const [heights] = useState(() =>
    Array.from({ length: FAKE_BARS }, () => 0.15 + Math.random() * 0.7),
  );
  const colorAt = (place: number) => waveColor(0.4 + heights[Math.round(place * FAKE_BARS)]! * 0.4);
  return <DecorativeWave heights={heights} colorAt={colorAt} style={styles.fake} />;
}

interface ResultPlayerProps {
  uri?: string;
  /** The sound exists, but its `uri` is not known yet. */
  isPreparing: boolean;
  playbackSpeed: number;
}

/** Plays the copy from which the waveform was read, so that the sound is only downloaded once. */
export const ResultPlayer = observer(({ uri, isPreparing, playbackSpeed }: ResultPlayerProps) => {
  // Stays undefined until `AudioWave` calls `onDownloaded`. Playback has no source during that
  // time unless the waveform fails.
  const [path, setPath] = useState<string>();
  const [isUnreadable, setUnreadable] = useState(false);
  const [waveWidth, setWaveWidth] = useState(0);
  // A sound may be playable even if its waveform cannot be read.
  const source = isUnreadable ? uri : path;
  const { playback, player } = usePlayback(source, {
    rate: playbackSpeed,
    progressUpdateInterval: 100,
  });
  // Before the length is known, 0 / 0 would give NaN as the progress; the `|| 0` further down
  // turns that into 0.
  const { position, duration, status } = playback;
  const hasFailed = status === 'failed';
  const isLoaded = status === 'ready';
  // Covers both waits: for the `uri` itself, and for a known `uri` to become playable. With
  // neither a `uri` nor a pending one, the play button shows, but its press does nothing because
  // `isLoaded` is false.
  const isLoading = isPreparing || (!!uri && !isLoaded && !hasFailed);
  // Maps a touch to a time by its share of the measured width. In a wave 200 wide, x = 50 in a
  // sound of length 60 seeks to 0.25 * 60 = 15. A drag past either edge is held at the start or
  // the end.
  const seekTo = (x: number) => playback.seek(clamp(x / waveWidth, 0, 1) * duration);

  return (
    <>
      <Gradient colors={[colors.palette.primary20, colors.tintFill]} style={styles.panel}>
        <View style={styles.slot}>
          {isLoading ? (
            <ActivityIndicator color={colors.tint} />
          ) : (
            <PlayButton
              size={scaled(58)}
              paused={playback.isPaused}
              onPress={() => isLoaded && playback.toggle()}
            />
          )}
        </View>
        <View style={styles.track}>
          <View
            style={styles.wave}
            onLayout={({ nativeEvent }) => setWaveWidth(nativeEvent.layout.width)}
            onStartShouldSetResponder={() => isLoaded}
            onResponderGrant={({ nativeEvent }) => seekTo(nativeEvent.locationX)}
            onResponderMove={({ nativeEvent }) => seekTo(nativeEvent.locationX)}
          >
            {!path && <FakeWaveform />}
            {!!uri && (
              <AudioWave
                height={WAVE_HEIGHT}
                uri={uri}
                progress={position / duration || 0}
                onDownloaded={setPath}
                onLoadError={() => setUnreadable(true)}
              />
            )}
          </View>
          <View style={styles.times}>
            {isLoading && (
              <ScaledText text="音频加载中…" size={11} style={[styles.dim, styles.centred]} />
            )}
            {isLoaded && (
              <ScaledText text={formatDuration(position)} size={11} style={styles.dim} />
            )}
            {isLoaded && (
              <ScaledText text={formatDuration(duration)} size={11} style={styles.dim} />
            )}
          </View>
        </View>
        {player}
      </Gradient>
      {hasFailed && (
        <View style={styles.hint}>
          <Icon icon="info_blue" size={scaled(14)} color={colors.textDim} />
          <ScaledText
            text="播放加载失败，不影响使用，可直接存文件、分享或保存到相册"
            size={11}
            style={styles.dim}
          />
        </View>
      )}
    </>
  );
});

/**
 * `times` has a fixed height, so the panel layout does not jump when the loading text gives way to
 * the two times.
 */
const styles = StyleSheet.create({
  panel: {
    height: scaled(88),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: scaled(12),
    borderRadius: scaled(12),
  },
  slot: { width: scaled(58), alignItems: 'center' },
  track: { flex: 1, gap: scaled(4), marginLeft: scaled(12), paddingTop: scaled(12) },
  wave: { height: WAVE_HEIGHT, overflow: 'hidden' },
  fake: { height: '100%', gap: 2 },
  times: { height: scaled(16), flexDirection: 'row', justifyContent: 'space-between' },
  dim: { flexShrink: 1, color: colors.textDim },
  centred: { flexGrow: 1, textAlign: 'center' },
  hint: { flexDirection: 'row', alignItems: 'center', gap: scaled(4) },
});
