import { useState } from 'react';
import { mediaUrl } from '../media.web';
import { describeVideo } from './describeVideo';
import type { VideoLoad, VideoSource } from './videoProps';

const isVideoFile = /\.(mp4|m4v|mov|mkv|webm|avi|wmv|flv|3gp|ts|mts|m2ts|vob|mpe?g)$/i;

/** Whether the browser plays a video only partly, or does not know its duration. */
const isIncomplete = ({ duration, videoWidth }: HTMLVideoElement, uri: string) =>
  !Number.isFinite(duration) || (!videoWidth && isVideoFile.test(uri));

/** Seconds by which a video may start late without a correction of its duration. */
const TOLERANCE = 0.1;

/**
 * Returns a source that the browser can play. If it refuses the file, the phone converts a copy,
 * which may take long, so `onDescribed` and a still picture come at once.
 */
export function usePlayableSource(
  { uri, headers }: VideoSource,
  onDescribed: (video: VideoLoad) => void,
) {
  const [refused, setRefused] = useState<string>();
  const [description, setDescription] = useState<Promise<VideoLoad | undefined>>();
  const original = mediaUrl(uri.replace(/^\//, 'file:///'), headers);
  const isOfPhone = original.startsWith('/phone/') && !/^https?:/.test(uri);
  const isCopy = refused === uri;
  const mayTry = isOfPhone && !isCopy;
  /** Tries the converted copy; returns false if there is nothing left to try. */
  const tryCopy = () => {
    if (!mayTry) return false;
    setRefused(uri);
    const described = describeVideo(uri);
    setDescription(described);
    void described.then((video) => video && onDescribed(video));
    return true;
  };
  return {
    src: isCopy ? `${original}&playable=1` : original,
    poster: isCopy ? original : undefined,
    /** Describes the original, because the copy is smaller. */
    description: isCopy ? description : undefined,
    refuse: tryCopy,
    refuseIncomplete: (video: HTMLVideoElement) => isIncomplete(video, uri) && tryCopy(),
    /**
     * For an MP4 that starts late, Chromium's duration lacks the time before the first frame. When
     * that has loaded, the position is there.
     */
    lateDuration: ({ currentTime }: HTMLVideoElement) =>
      isOfPhone && currentTime > TOLERANCE
        ? describeVideo(uri).then((video) => video?.duration)
        : undefined,
  };
}
