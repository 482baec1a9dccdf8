/*
 * Plays a video with react-native-video and gives the parent corrected load data and plain `Error`
 * objects. `correct` sits between the player's load event and `onLoad`, which may therefore come
 * noticeably later than the event.
 */
import { forwardRef, useContext, useImperativeHandle, useRef } from 'react';
import Video, { type OnLoadData, type VideoRef } from 'react-native-video';
import { CoveredContext } from './CoveredContext';
import { describeVideo } from './describeVideo';
import type { VideoHandle, VideoLoad, VideoViewProps } from './videoProps';

/**
 * Android's player reports an unknown duration as a negative number, and the size of the stored
 * picture, whose pixels need not be square. Sound has no size.
 */
async function correct({ duration, naturalSize }: OnLoadData, uri: string): Promise<VideoLoad> {
  const { width = 0, height = 0 } = naturalSize;
  const reported = { duration: Math.max(0, duration), naturalSize: { width, height } };
  const isRemote = /^https?:/i.test(uri);
  // Remote files are not examined, and local sound with a known duration needs no size. Otherwise
  // the description wins, except for a known duration: -1 becomes 0 above and is then replaced by
  // the described one.
  if (isRemote || (reported.duration && !width)) return reported;
  const described = await describeVideo(uri);
  return described ? { ...described, duration: reported.duration || described.duration } : reported;
}

export const VideoView = forwardRef<VideoHandle, VideoViewProps>(function VideoView(
  { resizeMode = 'contain', mixWithOthers, paused, onLoad, onError, ...props },
  ref,
) {
  const { uri } = props.source;
  const video = useRef<VideoRef>(null);
  const latest = useRef({ uri, onLoad });
  latest.current = { uri, onLoad };
  const isCovered = useContext(CoveredContext);
  useImperativeHandle(ref, () => ({ seek: (time) => video.current?.seek(time) }), []);
  return (
    <Video
      {...props}
      ref={video}
      paused={paused || isCovered}
      resizeMode={resizeMode}
      disableFocus={mixWithOthers}
      onLoad={async (loaded) => {
        const corrected = await correct(loaded, uri);
        // The view may be gone or show another file by now, and `onLoad` must not get the data of
        // the old one.
        if (video.current && latest.current.uri === uri) latest.current.onLoad?.(corrected);
      }}
      onError={({ error }) => onError?.(new Error(error.errorString ?? '无法播放'))}
    />
  );
});
