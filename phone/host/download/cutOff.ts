import { type FileHandle, open } from 'node:fs/promises';
import { boxesOfFile, isContent } from '../boxes.ts';
import { END, jpegSegments } from '../exif/jpegSegments.ts';
import type { Partial } from './partial.ts';

type Check = (file: FileHandle, length: number, isLengthKnown: boolean) => Promise<boolean>;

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

/** A segment recorded as a stream has no size: all its bits are set. */
const isCutMatroska: Check = async (file, length) => {
  const start = await read(file, 4096, 0);
  const content = start.indexOf('1853806701', 0, 'hex') + 12;
  if (content < 12) return false;
  const size = Number(`0x${start.toString('hex', content - 7, content)}`);
  return size < 2 ** 56 - 1 && content + size > length;
};

const isCutJpeg: Check = async (file, length, isLengthKnown) => {
  // Some cameras omit the end marker, so its absence alone proves nothing.
  if (isLengthKnown) return false;
  try {
    return ![...jpegSegments(await read(file, length, 0))].some(({ marker }) => marker === END);
  } catch {
    return true;
  }
};

type Known = [start: RegExp, isCut: Check];

const movies: Known[] = [
  [/^.{4}ftyp/s, isCutMp4],
  [/^.E\xdf\xa3/s, isCutMatroska],
];
const pictures: Known[] = [
  [/^\xff\xd8\xff/, isCutJpeg],
  [/^\x89PNG/, isCutPng],
  [/^RIFF.{4}WEBP/s, isCutWebp],
];

/**
 * Whether a download ends in the middle of its media. `isLengthKnown` means that the server sent
 * its length, and all of that arrived.
 */
export async function isCutOff({ path, file: name }: Partial, isLengthKnown = true) {
  // Some streams hide their segments behind the start of a picture.
  const known = /\.(jpe?g|png|webp)$/i.test(name) ? [...movies, ...pictures] : movies;
  const file = await open(path);
  try {
    const start = (await read(file, 12, 0)).toString('latin1');
    const [, isCut] = known.find(([mark]) => mark.test(start)) ?? [];
    return !!isCut && (await isCut(file, (await file.stat()).size, isLengthKnown));
  } finally {
    await file.close();
  }
}
