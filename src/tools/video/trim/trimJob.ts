/*
 * Describes the export of a trimmed video, delivered either the default way or to the requesting
 * screen through an event.
 */
import { getVideoEncoderWithQuality, trimVideo } from '@/media/service';
import { emitter } from '@/services/emitter';
import type { TrimRange } from '../common/trim/TrimRange';
import type { ExportJob } from '../common/VideoExport';

/** Gives the file to the screen that opened this one, instead of the album. */
async function handBack(path: string): Promise<string> {
  // Listeners receive a file URI, not the bare path.
  emitter.emit('videoTrimCompleted', { path: `file://${path}` });
  return '裁剪完成';
}

/**
 * Reads the range once, in milliseconds, so later changes to it do not affect the job.
 */
export const trimJob = ({ startTime, length }: TrimRange, returnMode = false): ExportJob => ({
  name: 'trimmed_video',
  length,
  make: (files) =>
    trimVideo({
      ...files,
      startTime: startTime / 1000,
      duration: length / 1000,
      videoEncoder: getVideoEncoderWithQuality(5),
      audioBitrate: 128,
    }),
  deliver: returnMode ? handBack : undefined,
});
