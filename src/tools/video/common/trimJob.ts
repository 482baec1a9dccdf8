/*
 * Describes the export that cuts one range out of a video. The range comes in milliseconds and
 * trimVideo takes seconds, so 1000 and 2000 become a start of 1 and a duration of 2.
 */
import { getVideoEncoderWithQuality, trimVideo } from '@/media';
import { emitter } from '@/services/emitter';
import { returnResult } from '@/tools/common/export/deliveries';
import type { ExportJob } from '@/tools/common/export/exportJob';
import type { TimeRange } from '@/tools/common/timeline/TrimRange';

/**
 * Emits the path for whoever listens, in place of the usual delivery.
 */
const toOpener = returnResult((path) => emitter.emit('videoTrimCompleted', { path }), '裁剪完成');

export const trimJob = ({ startTime, length }: TimeRange, returnMode = false): ExportJob => ({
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
  deliver: returnMode ? toOpener : undefined,
});
