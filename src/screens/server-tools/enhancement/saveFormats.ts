import { ON_WHITE, OWN_PALETTE, produce, type WorkFiles } from '@/media';
import { fileSystem } from '@/platform/fileSystem';

// Without `ON_WHITE` or a palette, the background that a cut-out has lost comes back.

/** An icon has at most 256 pixels a side. */
const AS_ICON =
  "scale='min(iw,256)':'min(ih,256)':force_original_aspect_ratio=decrease,format=bgra";

export const SAVE_FORMAT_OPTIONS = [
  { format: 'jpg', label: 'JPG', description: '通用格式', options: ['-vf', ON_WHITE, '-q:v', '2'] },
  { format: 'png', label: 'PNG', description: '无损透明', options: [] },
  {
    format: 'webp',
    label: 'WEBP',
    description: '高压缩比',
    options: ['-c:v', 'libwebp', '-quality', '85'],
  },
  { format: 'gif', label: 'GIF', description: '动图格式', options: ['-vf', OWN_PALETTE] },
  { format: 'tiff', label: 'TIFF', description: '印刷格式', options: [] },
  { format: 'ico', label: 'ICO', description: '图标格式', options: ['-vf', AS_ICON] },
  { format: 'bmp', label: 'BMP', description: '无压缩', options: [] },
];

export type SaveFormat = (typeof SAVE_FORMAT_OPTIONS)[number];

const PNG_SIGNATURE = [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a];

async function isPng(path: string): Promise<boolean> {
  const head = await fileSystem.readHead(path, PNG_SIGNATURE.length);
  return PNG_SIGNATURE.every((byte, index) => head[index] === byte);
}

/** A copy of the picture that has that format, whatever its own name says. */
export async function convertPicture(
  path: string,
  { format, options }: SaveFormat,
  files: WorkFiles,
): Promise<string> {
  const copy = files.path('save', `.${format}`);
  if (format === 'png' && (await isPng(path))) await fileSystem.copy(path, copy);
  // FFmpeg would go by the name, and a result's name may be wrong.
  else await produce(copy, (output) => ['-f', 'image2pipe', '-i', path, ...options, '-y', output]);
  return copy;
}
