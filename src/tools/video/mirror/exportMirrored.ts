/*
 * Describes an export that runs one ffmpeg command with a horizontal flip.
 */
import { produce } from '@/media/service';
import { usualEncoding } from '../common/encoding';
import type { ExportJob } from '../common/VideoExport';
import type { VideoTool } from '../common/VideoTool';

/**
 * The duration is multiplied by 1000, so 2.5 gives a length of 2500.
 */
export const mirrorJob = (tool: VideoTool): ExportJob => ({
  name: 'mirrored_video',
  length: tool.duration * 1000,
  // The command writes to the path that produce hands to the callback, which needn't be
  // outputPath.
  make: ({ inputPath, outputPath, ...files }) =>
    produce(
      outputPath,
      (output) => ['-i', inputPath, '-vf', 'hflip', ...usualEncoding(), '-y', output],
      files,
    ),
});
