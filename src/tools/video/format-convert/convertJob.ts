/*
 * Converts a video to the chosen container by trying a list of FFmpeg commands through
 * produceWithFallback. The filtered picture and the default encoding are prepared first and handed
 * to convertingCommands, which returns the attempts. Each attempt is then preceded by the same
 * input arguments and followed by the output path.
 */
import {
  convertingCommands,
  filteredPicture,
  keepLastFrame,
  normalizeVideoFilters,
  openToCopy,
  produceWithFallback,
  steadyInput,
} from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { defaultEncoding } from '../common/encoding';

export const VIDEO_FORMATS = ['MP4', 'MOV', 'MKV'] as const;
export type VideoFormat = (typeof VIDEO_FORMATS)[number];

export const convertJob = (format: VideoFormat): ExportJob => ({
  name: 'converted_video',
  keepsLength: true,
  extension: `.${format.toLowerCase()}`,
  make({ input, outputPath, ...run }) {
    const picture = filteredPicture(input, normalizeVideoFilters(keepLastFrame(input)));
    const attempts = convertingCommands(input, outputPath, [...picture, ...defaultEncoding()]);
    return produceWithFallback(
      outputPath,
      (output) =>
        attempts.map((attempt) => [
          ...[...steadyInput(input), ...openToCopy(input)],
          ...[...attempt, '-y', output],
        ]),
      run,
    );
  },
});
