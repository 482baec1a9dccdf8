export const LONGEST_HEADER = 16;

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
