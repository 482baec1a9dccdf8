import type { FileHandle } from 'node:fs/promises';

/** A part of an MP4 or MOV file. */
interface Box {
  type: string;
  at: number;
  /** Bytes, including those before the content. */
  length: number;
}

/** The outermost boxes of an MP4 or MOV; ends early where the file is something else. */
export async function* boxesOfFile(file: FileHandle, size: number): AsyncGenerator<Box> {
  const head = Buffer.alloc(16);
  for (let at = 0; at < size; ) {
    await file.read(head, 0, head.length, at);
    const type = head.toString('latin1', 4, 8);
    const short = head.readUInt32BE();
    // The length of boxes above 4 GB follows their type.
    const length = short === 1 ? Number(head.readBigUInt64BE(8)) : short;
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
