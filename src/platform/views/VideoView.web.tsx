/*
 * Plays a video in an HTML element and reproduces the events of the native player. `wanted`
 * combines `paused`, the covered state and the foreground, and an effect turns it into playing or
 * pausing. Load data comes from `usePlayableSource` or from the element itself. It reaches the
 * parent through `latest`, since these callbacks can run long after the render that created them.
 */
import { forwardRef, useContext, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { CoveredContext } from './CoveredContext';
import { usePlayableSource } from './playableSource.web';
import { failureOf, play, progressOf } from './playing.web';
import { useForeground } from './useForeground.web';
import type { VideoHandle, VideoViewProps } from './videoProps';

const fitting = { contain: 'contain', cover: 'cover', stretch: 'fill' } as const;

export const VideoView = forwardRef<VideoHandle, VideoViewProps>(function VideoView(props, ref) {
  const { source, muted = false, volume = 1, rate = 1, progressUpdateInterval = 250 } = props;
  const video = useRef<HTMLVideoElement>(null);
  const latest = useRef(props);
  latest.current = props;
  const { src, poster, description, refuse, refuseIncomplete, lateDuration } = usePlayableSource(
    source,
    (load) => {
      if (!video.current) return;
      latest.current.onLoad?.(load);
      // This load data can arrive before the element has any, so the parent is told that the video
      // is still buffering.
      if (!video.current.readyState) latest.current.onBuffer?.({ isBuffering: true });
    },
  );
  const foreground = useForeground();
  const isCovered = useContext(CoveredContext);
  const wanted = !props.paused && !isCovered && (foreground || !!props.playInBackground);
  // A function in a ref, so that the `seek` of the first render, which the handle keeps, still
  // reads the present state.
  const isWanted = useRef((): boolean => false);
  isWanted.current = () => wanted;
  const start = () => play(video.current!, () => !!video.current && isWanted.current());

  useEffect(() => {
    if (wanted) void start();
    else video.current?.pause();
  }, [src, wanted]);
  useEffect(() => {
    // The element throws if the volume lies outside 0 to 1, so 1.5 becomes 1.
    video.current!.volume = Math.min(1, Math.max(0, volume));
    video.current!.muted = muted;
    // Loading a new `src` resets the playback rate, so the effect must also run when `src`
    // changes.
    video.current!.playbackRate = rate;
  }, [src, volume, muted, rate]);

  const [playing, setPlaying] = useState(false);
  const tellProgress = () => latest.current.onProgress?.(progressOf(video.current!));
  useEffect(() => {
    if (!playing) return;
    const timer = setInterval(tellProgress, progressUpdateInterval);
    return () => clearInterval(timer);
  }, [playing, progressUpdateInterval]);
  const change = (isPlaying: boolean) => {
    setPlaying(isPlaying);
    props.onPlaybackStateChanged?.({ isPlaying });
  };

  const seek = (time: number) => {
    video.current!.currentTime = time;
    // Browsers pause a video at its end, and do not resume after a seek, as phones do.
    if (isWanted.current()) void start();
  };
  useImperativeHandle(ref, () => ({ seek }), []);

  useEffect(() => {
    const element = video.current!;
    // Browsers continue loading a video after it was removed from the page.
    return () =>
      queueMicrotask(() => {
        // The check waits for a microtask and looks at the page, because React's Strict Mode also
        // runs this cleanup while the element stays in use.
        if (element.isConnected) return;
        element.removeAttribute('src');
        element.load();
      });
  }, []);

  return (
    <View {...props}>
      <video
        ref={video}
        src={src}
        poster={poster}
        controls={props.controls}
        playsInline
        preload="auto"
        style={{
          width: '100%',
          height: '100%',
          objectFit: fitting[props.resizeMode ?? 'contain'],
        }}
        onLoadStart={props.onLoadStart}
        onLoadedData={({ currentTarget }) => {
          if (refuseIncomplete(currentTarget)) return;
          const { videoWidth: width, videoHeight: height } = currentTarget;
          // An unknown or endless duration, `NaN` or `Infinity`, is reported as 0, as on a phone.
          const load = (duration = currentTarget.duration) =>
            latest.current.onLoad?.({
              duration: Number.isFinite(duration) ? duration : 0,
              naturalSize: { width, height },
            });
          // With a description, this event reports the load only if that resolves to nothing.
          // Without one, it waits for a late duration if there is any, and drops it if the view
          // has gone.
          const late = lateDuration(currentTarget);
          if (description) void description.then((known) => known ?? load());
          else if (late) void late.then((duration) => video.current && load(duration));
          else load();
          props.onReadyForDisplay?.();
        }}
        onWaiting={() => props.onBuffer?.({ isBuffering: true })}
        onCanPlay={() => props.onBuffer?.({ isBuffering: false })}
        onPlay={() => change(true)}
        // A repeated video pauses at its end only because of the browser, so do not report that.
        onPause={({ currentTarget }) => change(currentTarget.ended && !!props.repeat)}
        onSeeked={tellProgress}
        onEnded={() => {
          // The last tick of the timer can be almost a whole interval old, so the final position
          // is told here.
          tellProgress();
          props.onEnd?.();
          if (props.repeat) seek(0);
        }}
        onError={({ currentTarget }) => refuse() || props.onError?.(failureOf(currentTarget))}
      />
    </View>
  );
});
