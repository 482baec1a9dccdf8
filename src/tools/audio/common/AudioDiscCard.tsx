import { observer } from 'mobx-react-lite';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { DeferredContainer, PlayButton, Text } from '@/components';
import { DecorativeWave } from '@/media/player';
import { VideoView } from '@/platform/views';
import { formatDuration } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { ICONS } from '@/theme/pictures';
import type { TrimRange } from '@/tools/common/timeline/TrimRange';
import type { AudioPreview } from './AudioPreview';

interface AudioDiscCardProps {
  preview: AudioPreview;
  /** What plays stays inside of it. */
  range?: TrimRange;
  /** 0 to 1. */
  volume?: number;
  /** Takes the place of pausing at the start. */
  onEnd?(): void;
}

/** Often enough for a range not to be audibly overrun. */
const PROGRESS_INTERVAL_MS = 40;

/** A disc that plays the sound, beside bars that show how far it is. */
export const AudioDiscCard = observer((props: AudioDiscCardProps) => {
  const { preview, range } = props;
  const { input, uri, currentTime, duration, isPaused, isLoaded, status } = preview;
  if (!input) return null;
  const toggle = () => {
    if (!isPaused) return preview.pause();
    range?.enter();
    preview.play();
  };
  return (
    <View style={styles.card}>
      <DeferredContainer>{!!uri && <Player key={uri} {...props} />}</DeferredContainer>
      <PlayButton
        poster={Image.resolveAssetSource(ICONS.audio_fill).uri}
        paused={isPaused}
        onPress={toggle}
      />
      <View style={styles.track}>
        <DecorativeWave progress={duration ? currentTime / duration : 0} />
        <View style={styles.times}>
          <Text text={formatDuration(currentTime)} size="11" style={styles.time} />
          <Text text={formatDuration(duration)} size="11" style={styles.time} />
        </View>
      </View>
      {!isLoaded && (
        <View style={styles.cover}>
          {status === 'loading' && <ActivityIndicator size="large" color={colors.tint} />}
          <Text
            text={status === 'loading' ? '音频加载中...' : input.kind.texts.unreadable}
            size="13"
            style={styles.time}
          />
        </View>
      )}
    </View>
  );
});

const Player = observer(({ preview, range, ...props }: AudioDiscCardProps) => {
  const stop = () => {
    preview.pause();
    preview.seek((range?.startTime ?? 0) / 1000);
  };
  return (
    <VideoView
      ref={preview.connect}
      source={{ uri: preview.uri }}
      paused={preview.isPaused}
      volume={props.volume}
      progressUpdateInterval={PROGRESS_INTERVAL_MS}
      onLoad={preview.loaded}
      onError={preview.failed}
      onProgress={(progress) => {
        if (preview.isPaused) return;
        preview.progressed(progress);
        range?.follow(progress);
      }}
      onEnd={props.onEnd ?? stop}
      style={styles.hidden}
    />
  );
});

const styles = StyleSheet.create({
  card: {
    height: 92,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$14,
    paddingHorizontal: spacing.$16,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  hidden: { position: 'absolute', width: 0, height: 0 },
  track: { flex: 1, gap: spacing.$6 },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { color: colors.textDim, fontVariant: ['tabular-nums'] },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$6,
    backgroundColor: colors.white,
  },
});
