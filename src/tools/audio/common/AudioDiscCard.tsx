/*
 * Plays one sound through an invisible video view and shows its state on a disc card. The preview
 * holds that state: the button changes it, and the player takes its source and pause flag from it
 * and reports loading, errors and progress back. Until the sound is loaded, a layer covers the
 * card and shows the loading or the failure.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { DeferredContainer } from '@/components';
import { VideoView } from '@/platform/views';
import type { AudioPreview } from '@/tools/common/sound/AudioPreview';
import type { TrimRange } from '@/tools/common/timeline/TrimRange';
import { DiscCard, hiddenPlayer } from './DiscCard';
import { Loading } from './Loading';

interface AudioDiscCardProps {
  preview: AudioPreview;
  /** Playback is limited to this range. */
  range?: TrimRange;
}

/** Short enough for playback to stop close to the end of the range. */
const PROGRESS_INTERVAL_MS = 40;

/** The sound's play button, progress and times. Its player is mounted after the first render. */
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
    <DiscCard currentTime={currentTime} duration={duration} isPaused={isPaused} onToggle={toggle}>
      <DeferredContainer>{!!uri && <Player key={uri} {...props} />}</DeferredContainer>
      {!isLoaded && (
        <Loading
          hasFailed={status === 'unreadable'}
          text={status === 'unreadable' ? input.kind.texts.unreadable : undefined}
          style={StyleSheet.absoluteFill}
        />
      )}
    </DiscCard>
  );
});

const Player = observer(({ preview, range }: AudioDiscCardProps) => {
  const stop = () => {
    preview.pause();
    // The range counts in milliseconds, the player in seconds: a start of 1500 seeks to 1.5, and
    // without a range playback goes back to 0.
    preview.seek((range?.startTime ?? 0) / 1000);
  };
  return (
    <VideoView
      ref={preview.connect}
      source={{ uri: preview.uri }}
      paused={preview.isPaused}
      progressUpdateInterval={PROGRESS_INTERVAL_MS}
      onLoad={preview.loaded}
      onError={preview.failed}
      onProgress={(progress) => {
        // Reports that arrive after a pause are dropped, so a late one cannot overwrite the
        // position that `stop` went back to.
        if (preview.isPaused) return;
        preview.progressed(progress);
        range?.follow(progress);
      }}
      onPlaybackStateChanged={preview.changed}
      onEnd={stop}
      style={hiddenPlayer}
    />
  );
});
