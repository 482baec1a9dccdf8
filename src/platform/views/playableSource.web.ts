import { useState } from 'react';
import { mediaUrl } from '../media.web';
import type { VideoSource } from './videoProps';

const isVideoFile = /\.(mp4|m4v|mov|mkv|webm|avi|wmv|flv|3gp|ts|mts|m2ts|vob|mpe?g)$/i;

/** What a browser can tell of a video that it plays only in part, or without knowing its length. */
const isIncomplete = ({ duration, videoWidth }: HTMLVideoElement, uri: string) =>
  !Number.isFinite(duration) || (!videoWidth && isVideoFile.test(uri));

/**
 * Browsers play fewer formats than phones. For a file that they refuse, the phone has a copy that they take.
 */
export function usePlayableSource({ uri, headers }: VideoSource) {
  const [refused, setRefused] = useState<string>();
  const original = mediaUrl(uri.replace(/^\//, 'file:///'), headers);
  const isOfPhone = original.startsWith('/phone/') && !/^https?:/.test(uri);
  const mayTry = isOfPhone && refused !== uri;
  /** Whether another try begins, so that nobody needs to hear of this one. */
  const tryCopy = () => {
    if (mayTry) setRefused(uri);
    return mayTry;
  };
  return {
    src: refused === uri ? `${original}&playable=1` : original,
    refuse: tryCopy,
    refuseIncomplete: (video: HTMLVideoElement) => isIncomplete(video, uri) && tryCopy(),
  };
}
