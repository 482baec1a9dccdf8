import { getVideoEncoderWithQuality } from '@/media';

/** Picture and sound as most tools write them. */
export const usualEncoding = (): string[] => [
  ...getVideoEncoderWithQuality(5).split(' '),
  ...['-c:a', 'aac', '-pix_fmt', 'yuv420p'],
];
