/*
 * Saves one moment of a video as a JPEG in the photo album. The time comes in seconds and is
 * passed on in milliseconds, so 2.5 becomes 2500.
 */
import { extractSegmentThumbnail } from '@/media';
import { toAlbum } from '@/tools/common/export/deliveries';
import type { ExportJob } from '@/tools/common/export/exportJob';

/** Saves the frame at the given time in seconds. */
export const imageJob = (seconds: number): ExportJob => ({
  name: 'exported_image',
  extension: '.jpg',
  make: ({ inputPath, outputPath, ...run }) =>
    extractSegmentThumbnail(inputPath, outputPath, seconds * 1000, 2, run),
  deliver: toAlbum({ type: 'photo' }),
});
