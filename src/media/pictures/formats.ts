import type { MediaInput } from '../input/describeInput';
import { OWN_PALETTE } from '../input/normalize';
import { fitInto, type StillOptions } from './still';

export type PictureExtension = '.jpg' | '.png' | '.webp' | '.bmp' | '.gif' | '.tiff' | '.ico';

const encodings: Record<PictureExtension, string[]> = {
  '.jpg': ['-qscale:v', '2'],
  '.png': ['-compression_level', '6'],
  '.webp': ['-quality', '90', '-lossless', '0'],
  '.bmp': [],
  '.gif': [],
  '.tiff': ['-compression_algo', 'lzw'],
  '.ico': [],
};

/**
 * By default, FFmpeg drops the transparency of a palette, and keeps pixel formats that few programs
 * support.
 */
function filtersFor(extension: PictureExtension, hasAlpha = false): string[] {
  if (extension === '.gif') return [OWN_PALETTE];
  if (extension === '.tiff') return [hasAlpha ? 'format=rgba' : 'format=rgb24'];
  if (extension === '.ico') return ['format=rgba', fitInto(256, 256)];
  return [];
}

/** Options for converting a picture to another format, keeping the transparency if possible. */
export const conversionTo = (
  extension: PictureExtension,
  { picture }: MediaInput,
): StillOptions => ({
  filters: filtersFor(extension, picture?.hasAlpha),
  encoding: encodings[extension],
});
