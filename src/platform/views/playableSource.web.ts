import { useState } from 'react';
import type { FFmpeg } from '../contracts/FFmpeg';
import { mediaUrl } from '../media.web';
import { isCover, pixelAspectOf, rotationOf } from '../mediaStreams';
import { module } from '../module';
import type { VideoLoad, VideoSource } from './videoProps';

const isVideoFile = /\.(mp4|m4v|mov|mkv|webm|avi|wmv|flv|3gp|ts|mts|m2ts|vob|mpe?g)$/i;

/** What a browser can tell of a video that it plays only in part, or without knowing its length. */
const isIncomplete = ({ duration, videoWidth }: HTMLVideoElement, uri: string) =>
  !Number.isFinite(duration) || (!videoWidth && isVideoFile.test(uri));

/** What a player on a phone tells when it has loaded the file; undefined for a file that none can read. */
async function describe(uri: string): Promise<VideoLoad | undefined> {
  const found = await module<FFmpeg>('FFmpeg')
    ?.mediaInformation(uri)
    .catch(() => null);
  const duration = Number(found?.format.duration);
  if (!found || !duration) return undefined;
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

/**
 * Browsers play fewer formats than phones. Of a file that they refuse, the phone makes a copy that they
 * take; that may last, so the player hears at once what the file is like and shows a still.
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
  /** Whether another try begins, so that nobody needs to hear of this one. */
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
    /** Of the file whose copy plays; the copy itself is smaller. */
    description: isCopy ? description : undefined,
    refuse: tryCopy,
    refuseIncomplete: (video: HTMLVideoElement) => isIncomplete(video, uri) && tryCopy(),
  };
}
