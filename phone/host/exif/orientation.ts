import { Tiff } from './Tiff.ts';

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

const ORIENTATION = 0x0112;

/**
 * The orientation in an EXIF block or a TIFF; 1 is upright. Throws a RangeError when the data are cut
 * off.
 */
export function orientationOf(bytes: Buffer): number {
  const tiff = new Tiff(bytes);
  const entry = tiff.findInMain(ORIENTATION);
  return entry ? tiff.readShort(entry) : 1;
}

/** Returns a copy of a TIFF that states to be upright, with the same pixels. */
export function withoutOrientation(bytes: Buffer): Buffer {
  const tiff = new Tiff(bytes);
  const entry = tiff.findInMain(ORIENTATION);
  if (entry) tiff.setShort(entry, 1);
  return tiff.bytes;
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
