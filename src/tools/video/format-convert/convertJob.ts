import { executeWithFallback, writeWhole } from '@/media/service';
import { usualEncoding } from '../common/encoding';
import type { ExportJob } from '../common/VideoExport';

export const VIDEO_FORMATS = ['MP4', 'MOV', 'MKV'] as const;
export type VideoFormat = (typeof VIDEO_FORMATS)[number];

/** The streams as they are; where the new container cannot hold them, written anew. */
export function convertCommands(input: string, output: string): string[][] {
  const command = (encoding: string[]) => [
    ...['-i', input, '-map', '0:V', '-map', '0:a?', ...encoding, '-y', output],
  ];
  return [command(['-c', 'copy']), command(usualEncoding())];
}

export const convertJob = (format: VideoFormat): ExportJob => ({
  name: 'converted_video',
  extension: `.${format.toLowerCase()}`,
  make: ({ inputPath, outputPath, ...files }) =>
    writeWhole(outputPath, (part) => executeWithFallback(convertCommands(inputPath, part), files)),
});
