/** The FFmpeg filters that turn a picture upright, by EXIF orientation. */
export const turns: Record<string, string> = {
  2: 'hflip',
  3: 'hflip,vflip',
  4: 'vflip',
  5: 'transpose=cclock_flip',
  6: 'transpose=clock',
  7: 'transpose=clock_flip',
  8: 'transpose=cclock',
};

const TAG = 0x0112;

/**
 * Finds the orientation tag in an EXIF block or a TIFF. Throws a RangeError when the data are cut
 * off.
 */
function findOrientation(tiff: Buffer) {
  const little = tiff.toString('latin1', 0, 2) === 'II';
  const short = (at: number) => (little ? tiff.readUInt16LE(at) : tiff.readUInt16BE(at));
  const start = little ? tiff.readUInt32LE(4) : tiff.readUInt32BE(4);
  for (let entry = 0; entry < short(start); entry++) {
    const at = start + 2 + entry * 12;
    if (short(at) === TAG) return { at: at + 8, value: short(at + 8), little };
  }
  return undefined;
}

/** The EXIF orientation; 1 is upright. */
export const orientationOf = (tiff: Buffer): number => findOrientation(tiff)?.value ?? 1;

/** Sets the orientation to upright, without changing any pixels. */
export function resetOrientation(tiff: Buffer): void {
  const found = findOrientation(tiff);
  if (found) tiff.writeUInt16LE(found.little ? 1 : 0x100, found.at);
}

/**
 * Orientation of a PNG, from the file's first bytes; 1 for other formats. Like browsers, it ignores
 * tags behind the pixels.
 */
export function pngOrientation(start: Buffer): number {
  if (start.toString('latin1', 1, 4) !== 'PNG') return 1;
  for (let at = 8; at + 8 <= start.length; at += 12 + start.readUInt32BE(at)) {
    const type = start.toString('latin1', at + 4, at + 8);
    if (type === 'IDAT') break;
    if (type !== 'eXIf') continue;
    try {
      return orientationOf(start.subarray(at + 8));
    } catch {
      break;
    }
  }
  return 1;
}
