import { open } from 'node:fs/promises';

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

/** Whether a file is an MP4 that was cut off in the middle of its media. */
export async function isCutMp4(path: string): Promise<boolean> {
  const file = await open(path);
  try {
    const { size: length } = await file.stat();
    for (let at = 0; at + 8 <= length; ) {
      const { buffer } = await file.read(Buffer.alloc(LONGEST_HEADER), 0, LONGEST_HEADER, at);
      const { type, size } = boxAt(buffer, length - at);
      if (size < 8 || (!at && type !== 'ftyp')) break;
      at += size;
      // Other data may have been appended to a complete file.
      if (at > length) return isContent(type);
    }
    return false;
  } finally {
    await file.close();
  }
}
