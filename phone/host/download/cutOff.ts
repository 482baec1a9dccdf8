import { randomUUID } from 'node:crypto';
import { type FileHandle, open } from 'node:fs/promises';
import { boxesOfFile, isContent } from '../boxes.ts';
import { gifBlocks } from '../exif/gifBlocks.ts';
import { END, jpegSegments } from '../exif/jpegSegments.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';
import { segmentEnd } from '../matroska.ts';
import type { PartialFile } from './partialFile.ts';

/** Undefined if the format does not tell where it ends. */
type Check = (file: FileHandle, length: number, path: string) => Promise<boolean | undefined>;

const read = async (file: FileHandle, length: number, at: number): Promise<Buffer> =>
  (await file.read(Buffer.alloc(length), 0, length, at)).buffer;

const isCutMp4: Check = async (file, length) => {
  for await (const box of boxesOfFile(file, length)) {
    // Other data may have been appended to a complete file.
    if (box.at + box.length > length) return isContent(box.type);
  }
  return false;
};

const isCutPng: Check = async (file, length) => {
  for (let at = 8; at + 12 <= length; ) {
    const chunk = await read(file, 8, at);
    if (chunk.toString('latin1', 4) === 'IEND') return false;
    at += chunk.readUInt32BE() + 12;
  }
  return true;
};

/** Some files lack the last byte, which is only padding. */
const isCutWebp: Check = async (file, length) =>
  (await read(file, 8, 0)).readUInt32LE(4) + 7 > length;

const isCutMatroska: Check = async (file, length) => {
  const end = segmentEnd(await read(file, 4096, 0));
  return end && Number.isFinite(end) ? end > length : undefined;
};

const isCutGif: Check = async (file, length) => {
  try {
    for (const _ of gifBlocks(await read(file, length, 0)));
    return false;
  } catch (error) {
    return error instanceof RangeError || undefined;
  }
};

function hasEnd(jpeg: Buffer): boolean {
  try {
    return [...jpegSegments(jpeg)].some(({ marker }) => marker === END);
  } catch {
    return false;
  }
}

const isCutJpeg: Check = async (file, length, path) => {
  if (hasEnd(await read(file, length, 0))) return false;
  // Some cameras omit the end marker. Only decoding tells whether the picture is complete.
  let hasErrors = false;
  await runFFmpeg(randomUUID(), ['-i', path, '-f', 'null', '-'], {
    onLog: (level) => {
      hasErrors ||= level === 'error';
    },
  });
  return hasErrors;
};

type Known = [start: RegExp, isCut: Check];

const movies: Known[] = [
  [/^.{4}ftyp/s, isCutMp4],
  [/^.E\xdf\xa3/s, isCutMatroska],
];
const pictures: Known[] = [
  [/^\xff\xd8\xff/, isCutJpeg],
  [/^\x89PNG/, isCutPng],
  [/^GIF8/, isCutGif],
  [/^RIFF.{4}WEBP/s, isCutWebp],
];

/** Whether a download ends in the middle of its media; undefined if its format does not tell. */
export async function isCutOff({ path, file: name }: PartialFile): Promise<boolean | undefined> {
  // Some streams hide their segments behind the start of a picture.
  const known = /\.(jpe?g|png|gif|webp)$/i.test(name) ? [...movies, ...pictures] : movies;
  const file = await open(path);
  try {
    const start = (await read(file, 12, 0)).toString('latin1');
    const [, isCut] = known.find(([mark]) => mark.test(start)) ?? [];
    return await isCut?.(file, (await file.stat()).size, path);
  } finally {
    await file.close();
  }
}
