import { useState } from 'react';
import type { FFmpeg } from '../contracts/FFmpeg';
import { mediaUrl } from '../media.web';
import { endOfMovie, isCover, pixelAspectOf, rotationOf } from '../mediaStreams';
import { module } from '../module';
import type { VideoLoad, VideoSource } from './videoProps';

const isVideoFile = /\.(mp4|m4v|mov|mkv|webm|avi|wmv|flv|3gp|ts|mts|m2ts|vob|mpe?g)$/i;

/** Whether the browser plays a video only partly, or does not know its duration. */
const isIncomplete = ({ duration, videoWidth }: HTMLVideoElement, uri: string) =>
  !Number.isFinite(duration) || (!videoWidth && isVideoFile.test(uri));

/**
 * Returns the load event that a phone's player would emit; undefined if the file cannot be read.
 */
async function describe(uri: string): Promise<VideoLoad | undefined> {
  const found = await module<FFmpeg>('FFmpeg')
    ?.mediaInformation(uri)
    .catch(() => null);
  const duration = found && endOfMovie(found);
  if (!duration) return undefined;
  const video = found.streams.find((stream) => stream.codec_type === 'video' && !isCover(stream));
  if (!video) return { duration, naturalSize: { width: 0, height: 0 } };
  const { height = 0 } = video;
  const width = Math.round((video.width ?? 0) * pixelAspectOf(video));
  const isTurned = rotationOf(video) % 180 === 90;
  return {
    duration,
    naturalSize: isTurned ? { width: height, height: width } : { width, height },
  };
}

/** Seconds by which a video may start late without a correction of its duration. */
const TOLERANCE = 0.1;

async function durationOf(uri: string): Promise<number | undefined> {
  const found = await module<FFmpeg>('FFmpeg')
    ?.mediaInformation(uri)
    .catch(() => null);
  return found ? endOfMovie(found) : undefined;
}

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
    const described = describe(uri);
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
      isOfPhone && currentTime > TOLERANCE ? durationOf(uri) : undefined,
  };
}
