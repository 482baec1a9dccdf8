const HEADER = '1a45dfa3';
const SEGMENT = '18538067';

/**
 * Returns the offset at which the segment of a Matroska or WebM file ends, which is nearly always
 * the end of the file. Infinity for a recorded stream, which states no length; undefined for other
 * files.
 */
export function segmentEnd(start: Buffer): number | undefined {
  const at = start.indexOf(SEGMENT, 0, 'hex') + SEGMENT.length / 2;
  const isMatroska = start.indexOf(HEADER, 0, 'hex') === 0 && at > HEADER.length / 2;
  if (!isMatroska || at + 8 > start.length) return undefined;
  // The leading zero bits tell how many bytes the length has.
  const width = Math.clz32(start[at]!) - 23;
  const length = start
    .subarray(at + 1, at + width)
    .reduce((value, byte) => value * 256 + byte, start[at]! & (0xff >> width));
  return length === 2 ** (7 * width) - 1 ? Number.POSITIVE_INFINITY : at + width + length;
}
