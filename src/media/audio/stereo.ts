import type { MediaInput } from '../input/describeInput';
import type { InputSound } from '../input/streams';

/**
 * Filters that convert a sound to stereo as loud as players do. FFmpeg itself halves the power of
 * mono, and lowers surround sound if it is mixed down in whole numbers.
 */
export function toStereo(sound?: Pick<InputSound, 'channels'>): string[] {
  const stereo = 'aformat=sample_fmts=fltp:channel_layouts=stereo';
  if (sound?.channels === 1) return ['pan=stereo|c0=c0|c1=c0', stereo];
  // The sum of many loud channels would be distorted.
  return (sound?.channels ?? 2) > 2 ? [stereo, 'alimiter=level=0:limit=0.97'] : [stereo];
}

/** Mixes down surround sound, for a format that only has mono and stereo. */
export const withoutSurround = ([sound]: InputSound[]): string[] =>
  (sound?.channels ?? 0) > 2 ? toStereo(sound) : [];

/** Arguments that extract the sound of a video as an MP3; without one, FFmpeg fails. */
export const extractToMP3 = ({ path, sounds: [sound] }: MediaInput, bitrate = '192k'): string[] => [
  ...['-i', path, '-map', `0:a:${sound?.track ?? 0}`, '-vn', '-c:a', 'libmp3lame'],
  ...['-af', toStereo(sound).join(','), '-b:a', bitrate, '-ar', '44100'],
];
