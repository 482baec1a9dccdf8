import {
  convertingCommands,
  normalizeVideoFilters,
  oneGraph,
  openToCopy,
  produceWithFallback,
  untilEnd,
} from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { usualEncoding } from '../common/encoding';

export const VIDEO_FORMATS = ['MP4', 'MOV', 'MKV'] as const;
export type VideoFormat = (typeof VIDEO_FORMATS)[number];

export const convertJob = (format: VideoFormat): ExportJob => ({
  name: 'converted_video',
  keepsLength: true,
  extension: `.${format.toLowerCase()}`,
  make({ input, outputPath, ...run }) {
    const filters = [...normalizeVideoFilters(untilEnd(input)), 'null'].join(',');
    const attempts = convertingCommands(input, outputPath, ['-vf', filters, ...usualEncoding()]);
    return produceWithFallback(
      outputPath,
      (output) =>
        attempts.map((attempt) => [
          ...[...oneGraph(input), ...openToCopy(input)],
          ...[...attempt, '-y', output],
        ]),
      run,
    );
  },
});
