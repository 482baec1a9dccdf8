import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { videoPlayerEvent } from '@/media/player';
import { VideoPlayControls } from './VideoPlayControls';
import type { VideoPreview } from './VideoPreview';
import type { VideoStageProps } from './VideoStage';

/** For a player that has no buttons on its picture, but follows a `PreviewPlayBar`. Read it in an observer. */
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
  /** Unless it is false, the video plays as soon as the buttons appear. */
  autoPlay?: boolean;
}

/** The buttons of a `drivenPlayer`. */
export const PreviewPlayBar = observer(({ preview, autoPlay = true }: PreviewPlayBarProps) => {
  useEffect(() => preview.pauseChanged(!autoPlay), [preview]);
  // A driven player does not hear this itself, and would play on under a drag or an export.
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
