import { produce } from '@/media/service';
import { usualEncoding } from '../common/encoding';
import type { ExportJob } from '../common/VideoExport';

export const mirrorJob: ExportJob = {
  name: 'mirrored_video',
  make: ({ inputPath, outputPath, ...files }) =>
    produce(
      outputPath,
      (output) => ['-i', inputPath, '-vf', 'hflip', ...usualEncoding(), '-y', output],
      files,
    ),
};
