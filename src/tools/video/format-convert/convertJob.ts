import { type MediaInput, mapSounds, produceWithFallback } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { usualEncoding } from '../common/encoding';

export const VIDEO_FORMATS = ['MP4', 'MOV', 'MKV'] as const;
export type VideoFormat = (typeof VIDEO_FORMATS)[number];

/** The MP4 and MOV muxers take many more than players do. */
const playableInMp4 = /^(h264|hevc|vp9|av1|aac|mp3|flac|pcm_s(16|24)[lb]e)$/;

function survivesCopy({ picture, sounds }: MediaInput, format: VideoFormat): boolean {
  // FFmpeg writes no rotation into MKV.
  if (format === 'MKV') return !picture?.rotation;
  return [picture, ...sounds].every((stream) => !stream || playableInMp4.test(stream.codec));
}

/** The streams as they are; where the new container cannot hold them, written anew. */
function convertCommands(input: MediaInput, format: VideoFormat, output: string): string[][] {
  const encodings = [...(survivesCopy(input, format) ? [['-c', 'copy']] : []), usualEncoding()];
  return encodings.map((encoding) => [
    ...['-i', input.path, '-map', '0:V', ...mapSounds(input), ...encoding, '-y', output],
  ]);
}

export const convertJob = (format: VideoFormat): ExportJob => ({
  name: 'converted_video',
  extension: `.${format.toLowerCase()}`,
  make: ({ input, outputPath, ...run }) =>
    produceWithFallback(outputPath, (output) => convertCommands(input, format, output), run),
});
