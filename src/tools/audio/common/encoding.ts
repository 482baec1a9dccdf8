import { decimal } from '@/media';

/** Milliseconds; 0 for none. */
export interface Fades {
  fadeIn: number;
  fadeOut: number;
}

export const mp3Encoding = (bitrate = '192k'): string[] => ['-c:a', 'libmp3lame', '-b:a', bitrate];

/** Converts milliseconds to FFmpeg's seconds. */
export const seconds = (milliseconds: number): string => decimal(milliseconds / 1000);

/** Skips a fade-out that is as long as the whole sound or longer. */
export const fadeFilters = ({ fadeIn, fadeOut }: Fades, length: number): string[] => [
  ...(fadeIn ? [`afade=t=in:st=0:d=${seconds(fadeIn)}`] : []),
  ...(fadeOut && length > fadeOut
    ? [`afade=t=out:st=${seconds(length - fadeOut)}:d=${seconds(fadeOut)}`]
    : []),
];
