import { toStereo } from '../audio/stereo';
import { aac, encoderArguments, getVideoEncoderWithBitrate } from '../encoders';
import type { MediaInput } from '../input/describeInput';
import { normalizeVideoFilters } from '../input/normalize';
import { filteredPicture } from '../input/pictureGraph';
import type { InputSound } from '../input/streams';
import { copyPicture, picturePlaysIn, playsIn } from '../playableCodecs';

function bitrateLike({ size = 0, duration }: MediaInput): string {
  const kilobits = (size * 8) / 1000;
  return duration > 0 ? `${Math.ceil((1.5 * kilobits) / duration)}k` : '2M';
}

/**
 * Options for encoding the picture, by default with a little more than its own bit rate. The input
 * needs those of `steadyInput`.
 */
export function encodePicture(video: MediaInput, bitrate = bitrateLike(video)): string[] {
  const encoder = getVideoEncoderWithBitrate(bitrate);
  const filters = [...normalizeVideoFilters(video), 'format=yuv420p'];
  return [...filteredPicture(video, filters), ...encoderArguments(encoder)];
}

/** Copies the picture if players support it in this file, otherwise encodes it. */
export const playablePicture = (path: string, video: MediaInput, bitrate?: string): string[] =>
  picturePlaysIn(path, video) ? copyPicture(path, video) : encodePicture(video, bitrate);

export const encodeSound = (sound?: InputSound): string[] => [
  '-af',
  toStereo(sound).join(','),
  ...aac(192),
];

/** Copies the sound if players support it in this file, otherwise encodes it as AAC. */
export const playableSound = (path: string, { sounds: [sound] }: MediaInput): string[] =>
  !sound || playsIn(path, sound.codec) ? ['-c:a', 'copy'] : encodeSound(sound);
