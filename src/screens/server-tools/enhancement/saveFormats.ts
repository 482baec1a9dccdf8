/*
 * Lists the formats in which a result can be saved, and converts a picture to one of them. The
 * source is judged by its content, since its extension may be wrong. A PNG that is to stay one is
 * copied; anything else is encoded anew with the usual options for the target, which a format may
 * override in part.
 */
import {
  conversionTo,
  describeInput,
  type PictureExtension,
  produce,
  stillArguments,
  type WorkFiles,
} from '@/media';
import { fileSystem } from '@/platform/fileSystem';

export interface SaveFormat {
  extension: PictureExtension;
  label: string;
  description: string;
  /** Replaces the default output options. */
  encoding?: string[];
}

/**
 * Shown in this order. The entries are compared by identity, so use them directly instead of
 * copies.
 */
export const SAVE_FORMAT_OPTIONS: readonly SaveFormat[] = [
  { extension: '.jpg', label: 'JPG', description: '通用格式' },
  { extension: '.png', label: 'PNG', description: '无损透明' },
  { extension: '.webp', label: 'WEBP', description: '高压缩比', encoding: ['-quality', '85'] },
  { extension: '.gif', label: 'GIF', description: '动图格式' },
  { extension: '.tiff', label: 'TIFF', description: '印刷格式' },
  { extension: '.ico', label: 'ICO', description: '图标格式' },
  { extension: '.bmp', label: 'BMP', description: '无压缩' },
];

const PNG_SIGNATURE = [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a];

async function isPng(path: string): Promise<boolean> {
  const head = await fileSystem.readHead(path, PNG_SIGNATURE.length);
  // A file shorter than the signature fails too, because its missing bytes are undefined.
  return PNG_SIGNATURE.every((byte, index) => head[index] === byte);
}

/** Converts the picture to that format, regardless of its extension. */
export async function convertPicture(
  path: string,
  { extension, encoding }: SaveFormat,
  files: WorkFiles,
): Promise<string> {
  const copy = files.path('save', extension);
  // Copying avoids encoding the same picture again. A JPEG named `.png` fails the check and is
  // converted.
  if (extension === '.png' && (await isPng(path))) {
    await fileSystem.copy(path, copy);
  } else {
    const input = await describeInput(path);
    const usual = conversionTo(extension, input);
    // Replaces just the encoding: WEBP brings its own quality, while the rest of its usual options
    // still applies.
    const options = { ...usual, encoding: encoding ?? usual.encoding };
    await produce(copy, (output) => stillArguments(input, output, options));
  }
  return copy;
}
