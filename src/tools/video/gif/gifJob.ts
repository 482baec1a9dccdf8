/*
 * Turns a trimmed range into a GIF job for videoToGif. Ranges arrive in milliseconds and are
 * passed on in seconds, while the interval becomes a whole frame rate.
 */
import { videoToGif } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import type { TimeRange } from '@/tools/common/timeline/TrimRange';

/** In seconds. */
export const FRAME_INTERVAL = { min: 0.05, max: 1, default: 0.1, step: 0.01 };

/**
 * Rounded, so 0.15 s gives 7 frames per second instead of 6.67. The count and the export must both
 * use it to agree.
 */
export const frameRateOf = (interval: number): number => Math.round(1 / interval);

/** FFmpeg ends the range at the nearest whole frame, but not before the first. */
export const calculateFrameCount = (milliseconds: number, interval: number): number =>
  milliseconds > 0 ? Math.max(1, Math.round((milliseconds / 1000) * frameRateOf(interval))) : 0;

export const gifJob = (
  { startTime, length }: TimeRange,
  width: number,
  interval: number,
): ExportJob => ({
  name: 'video_to_gif',
  extension: '.gif',
  length,
  make(files) {
    const { picture } = files.input;
    // Keeps the proportions: 1920 × 1080 at width 240 gives 135, made even below as 136.
    const height = picture ? Math.round((width * picture.height) / picture.width) : 0;
    return videoToGif({
      ...files,
      startTime: startTime / 1000,
      duration: length / 1000,
      width,
      height: height + (height % 2),
      fps: frameRateOf(interval),
    });
  },
});
