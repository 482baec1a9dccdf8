import { forwardRef, useImperativeHandle, useRef } from 'react';
import Video, { type VideoRef } from 'react-native-video';
import type { VideoHandle, VideoViewProps } from './videoProps';

export const VideoView = forwardRef<VideoHandle, VideoViewProps>(function VideoView(
  { resizeMode = 'contain', mixWithOthers, onError, ...props },
  ref,
) {
  const video = useRef<VideoRef>(null);
  useImperativeHandle(ref, () => ({ seek: (time) => video.current?.seek(time) }), []);
  return (
    <Video
      {...props}
      ref={video}
      resizeMode={resizeMode}
      disableFocus={mixWithOthers}
      onError={({ error }) => onError?.(new Error(error.errorString ?? '无法播放'))}
    />
  );
});
