import { toStereo } from '../audio/stereo';
import { aac, encoderArguments, getVideoEncoderWithBitrate } from '../encoders';
import { stat } from '../files';
import type { MediaInput } from '../input/describeInput';
import { normalizeVideoFilters } from '../input/normalize';
import { filteredPicture } from '../input/pictureGraph';
import { copyPicture, picturePlaysIn, playsIn } from '../playableCodecs';

async function bitrateLike({ path, duration }: MediaInput): Promise<string> {
  const kilobits = ((await stat(path)) * 8) / 1000;
  return duration > 0 ? `${Math.ceil((1.5 * kilobits) / duration)}k` : '2M';
}

/**
 * Options for encoding the picture, by default with a little more than its own bit rate. The input
 * needs those of `steadyInput`.
 */
export async function encodePicture(video: MediaInput, bitrate?: string): Promise<string[]> {
  const encoder = getVideoEncoderWithBitrate(bitrate ?? (await bitrateLike(video)));
  const filters = [...normalizeVideoFilters(video), 'format=yuv420p'];
  return [...filteredPicture(video, filters), ...encoderArguments(encoder)];
}

/** Copies the picture if players support it in this file, otherwise encodes it. */
export const playablePicture = async (path: string, video: MediaInput, bitrate?: string) =>
  picturePlaysIn(path, video) ? copyPicture(path, video) : encodePicture(video, bitrate);

/** Copies the sound if players support it in this file, otherwise encodes it as AAC. */
export const playableSound = (path: string, { sounds: [sound] }: MediaInput): string[] =>
  !sound || playsIn(path, sound.codec)
    ? ['-c:a', 'copy']
    : ['-af', toStereo(sound).join(','), ...aac(192)];
