import { ffmpeg } from '@/media';
import type { ExifValue, RNTool } from '@/platform/contracts/RNTool';
import { module } from '@/platform/module';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { formatExifValue } from './formatExifValue';
import { EXIF_CATEGORIES, type ExifCategory, type ExifTagInfo, getTagInfo } from './tagTable';

export interface ExifTag extends ExifTagInfo {
  key: string;
  /** As it is shown. */
  value: string;
  /** As it was read, or typed. */
  rawValue: ExifValue;
}

export interface ExifTagGroup {
  category: ExifCategory;
  title: string;
  tags: ExifTag[];
}

/** Older builds of the phone side lack it, or some of its operations. */
export const phone = module<Partial<RNTool>>('RNTool');

/** Without a text its value is written by the tag's rule. */
type Entry = [key: string, rawValue: ExifValue | undefined, text?: string];

/** Empty values are left out, and of two with the same key the later. */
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

/** The little that FFmpeg knows, for a format that the phone's own reader refuses. */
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

/** Undefined for a file that is no picture. */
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
