import { ffmpeg } from '@/media';
import type { ExifValue } from '@/platform/contracts/RNTool';
import { module } from '@/platform/module';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { formatExifValue } from './formatExifValue';
import { EXIF_CATEGORIES, type ExifCategory, type ExifTagInfo, getTagInfo } from './tagTable';

export interface ExifTag extends ExifTagInfo {
  key: string;
  /** Formatted for display. */
  value: string;
  /** Original or typed value. */
  rawValue: ExifValue;
}

export interface ExifTagGroup {
  category: ExifCategory;
  title: string;
  tags: ExifTag[];
}

/** Older builds of the native module lack it, or some of its methods. */
export const phone = module('RNTool');

/** Without `text`, the value is formatted according to the tag. */
type Entry = [key: string, rawValue: ExifValue | undefined, text?: string];

/** Omits empty values. If a key is repeated, the first value is used. */
function toTags(entries: Entry[]): ExifTag[] {
  const tags = new Map<string, ExifTag>();
  for (const [key, rawValue, text] of entries) {
    if (rawValue == null || rawValue === '' || tags.has(key)) continue;
    tags.set(key, {
      ...getTagInfo(key),
      key,
      rawValue,
      value: text ?? formatExifValue(key, rawValue),
    });
  }
  return [...tags.values()];
}

/**
 * Returns the few tags that FFprobe finds, for a format that the phone's own reader doesn't
 * support.
 */
async function probeTags(path: string, fileSize: Entry): Promise<ExifTag[] | undefined> {
  const found = await ffmpeg.mediaInformation(path);
  const [stream] = found?.streams ?? [];
  if (!found || !stream?.width) return undefined;
  const { width, height, codec_name: codec, pix_fmt: pixelFormat } = stream;
  return toTags([
    ['ImageWidth', width, `${width} px`],
    ['ImageHeight', height, `${height} px`],
    ['FileType', codec, codec?.toUpperCase()],
    ['ColorSpace', pixelFormat as string | undefined, `${pixelFormat}`],
    fileSize,
    ...Object.entries<string>(found.format.tags ?? {}),
  ]);
}

/**
 * Reads the tags with the phone's own reader, or else with FFprobe. Resolves with undefined if
 * neither can read the file.
 */
export async function readTags(input: InputFile): Promise<ExifTag[] | undefined> {
  const path = await input.path();
  if (!path) return [];
  const [bytes, exif] = await Promise.all([
    input.size(),
    phone?.getImageExif?.(input.uri).catch(() => undefined),
  ]);
  const fileSize: Entry = ['FileSize', bytes];
  return exif ? toTags([fileSize, ...Object.entries(exif)]) : probeTags(path, fileSize);
}

export const groupExifTags = (all: readonly ExifTag[]): ExifTagGroup[] =>
  Object.entries(EXIF_CATEGORIES).flatMap(([category, title]) => {
    const tags = all.filter((tag) => tag.category === category);
    return tags.length ? [{ category: category as ExifCategory, title, tags }] : [];
  });
