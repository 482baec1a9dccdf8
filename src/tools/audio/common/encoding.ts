import { decimal } from '@/media';

/** Milliseconds; 0 for none. */
export interface Fades {
  fadeIn: number;
  fadeOut: number;
}

export const mp3Encoding = (bitrate = '192k'): string[] => ['-c:a', 'libmp3lame', '-b:a', bitrate];

/** Milliseconds as FFmpeg takes a time. */
export const seconds = (milliseconds: number): string => decimal(milliseconds / 1000);

/** A fade-out that is as long as the whole sound is left out. */
export const fadeFilters = ({ fadeIn, fadeOut }: Fades, length: number): string[] => [
  ...(fadeIn ? [`afade=t=in:st=0:d=${seconds(fadeIn)}`] : []),
  ...(fadeOut && length > fadeOut
    ? [`afade=t=out:st=${seconds(length - fadeOut)}:d=${seconds(fadeOut)}`]
    : []),
];
