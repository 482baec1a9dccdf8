import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { videoPlayerEvent } from '@/media/player';
import { VideoPlayControls } from './VideoPlayControls';
import type { VideoPreview } from './VideoPreview';
import type { VideoStageProps } from './VideoStage';

/**
 * Player props for a video that is controlled by a `PreviewPlayBar` instead of its own buttons.
 * Reads observables, so call it in an observer.
 */
export const drivenPlayer = (preview: VideoPreview): VideoStageProps['player'] => ({
  paused: preview.isPaused,
  controls: false,
  onEnd() {
    preview.pause();
    preview.seek(0);
  },
});

interface PreviewPlayBarProps {
  preview: VideoPreview;
  /** Starts playing when the bar is mounted; true by default. */
  autoPlay?: boolean;
}

/** Play controls for a player with the props of `drivenPlayer`. */
export const PreviewPlayBar = observer(({ preview, autoPlay = true }: PreviewPlayBarProps) => {
  useEffect(() => preview.pauseChanged(!autoPlay), [preview]);
  // A player with a `paused` prop ignores this event, and would continue during a drag or an
  // export.
  useEffect(() => videoPlayerEvent.on('pause', preview.pause), [preview]);
  return (
    <VideoPlayControls
      paused={preview.isPaused}
      currentTime={preview.currentTime}
      duration={preview.duration}
      onPlayPause={() => preview.pauseChanged(!preview.isPaused)}
      onSeekToStart={() => preview.seek(0)}
    />
  );
});
