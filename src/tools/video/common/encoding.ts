import { getVideoEncoderWithQuality } from '@/media';

/** Encoder options for picture and sound that most tools use. */
export const defaultEncoding = (): string[] => [
  ...getVideoEncoderWithQuality(5).split(' '),
  ...['-c:a', 'aac', '-pix_fmt', 'yuv420p'],
];
