import type { FileHandle } from 'node:fs/promises';

const LONGEST_HEADER = 16;

/**
 * Parses the header of an MP4 box. `rest` is what is left of the file, which a size of 0 stands
 * for.
 */
export function boxAt(header: Buffer, rest: number): { type: string; size: number } {
  const size = header.readUInt32BE(0) || rest;
  const isLarge = size === 1 && header.length >= LONGEST_HEADER;
  return {
    type: header.toString('latin1', 4, 8),
    size: isLarge ? Number(header.readBigUInt64BE(8)) : size,
  };
}

export const isContent = (type: string): boolean => ['moov', 'moof', 'mdat'].includes(type);

/** A part of an MP4 or MOV file. */
interface Box {
  type: string;
  at: number;
  /** Bytes, including those before the content. */
  length: number;
}

/** The outermost boxes of an MP4 or MOV; ends early where the file is something else. */
export async function* boxesOfFile(file: FileHandle, size: number): AsyncGenerator<Box> {
  const head = Buffer.alloc(LONGEST_HEADER);
  for (let at = 0; at + 8 <= size; ) {
    await file.read(head, 0, head.length, at);
    const { type, size: length } = boxAt(head, 0);
    if (length < 8 || (at === 0 && type !== 'ftyp')) return;
    yield { type, at, length };
    at += length;
  }
}

/** The boxes inside another one, with their content. */
export function boxesIn(content: Buffer): [type: string, content: Buffer][] {
  const boxes: [string, Buffer][] = [];
  for (let at = 0; at + 8 <= content.length; ) {
    const length = content.readUInt32BE(at);
    if (length < 8) break;
    boxes.push([content.toString('latin1', at + 4, at + 8), content.subarray(at + 8, at + length)]);
    at += length;
  }
  return boxes;
}
