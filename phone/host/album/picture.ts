import { open } from 'node:fs/promises';
import { jpegSegments } from '../exif/jpegSegments.ts';
import { orientationOf, pngOrientation } from '../exif/orientation.ts';

export interface Size {
  width: number;
  height: number;
}

/**
 * Reads a picture's displayed size from its first bytes; null for formats that phones do not know.
 */
export async function readPicture(path: string): Promise<Size | null> {
  const file = await open(path);
  try {
    // A camera's picture may hold large previews before its size.
    for (const length of [1 << 16, 1 << 23]) {
      const { buffer, bytesRead } = await file.read(Buffer.alloc(length), 0, length, 0);
      try {
        return sizeOf(buffer.subarray(0, bytesRead));
      } catch (error) {
        if (!(error instanceof RangeError)) throw error;
        if (bytesRead < length) break; // cut off
      }
    }
    return null;
  } finally {
    await file.close();
  }
}

/** Throws a RangeError if these first bytes do not contain the size. */
export function sizeOf(bytes: Buffer): Size | null {
  const text = (from: number, to: number) => bytes.toString('latin1', from, to);
  if (text(1, 4) === 'PNG') {
    const [width, height] = [bytes.readUInt32BE(16), bytes.readUInt32BE(20)];
    return pngOrientation(bytes) >= 5 ? { width: height, height: width } : { width, height };
  }
  if (text(0, 3) === 'GIF') return { width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) };
  if (text(0, 2) === 'BM') {
    return { width: bytes.readInt32LE(18), height: Math.abs(bytes.readInt32LE(22)) };
  }
  if (text(0, 4) === 'RIFF' && text(8, 12) === 'WEBP') return webp(bytes, text(12, 16));
  if (bytes.readUInt16BE(0) === 0xffd8) return jpeg(bytes);
  // HEIC and AVIF: their size lies deep inside the file, and browsers seldom show them.
  if (/^ftyp(hei|mif|msf|avi)/.test(text(4, 12))) return { width: 0, height: 0 };
  const isTiffOrIcon = /^(49492[ab]00|4d4d002[ab]|00000100)$/.test(bytes.toString('hex', 0, 4));
  return isTiffOrIcon ? { width: 0, height: 0 } : null;
}

function webp(bytes: Buffer, kind: string): Size | null {
  if (kind === 'VP8 ') {
    return { width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff };
  }
  if (kind === 'VP8L') {
    const bits = bytes.readUInt32LE(21);
    return { width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1 };
  }
  if (kind !== 'VP8X') return null;
  return { width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 };
}

function jpeg(bytes: Buffer): Size | null {
  let lying = false;
  for (const { marker, start, end } of jpegSegments(bytes)) {
    // XMP has the same marker as EXIF, and follows it.
    if (marker === 0xe1) lying ||= isTurned(bytes.subarray(start + 4, end));
    // Only frame headers (SOF) hold the size; C4, C8 and CC lie in their range but are other
    // markers.
    if (marker < 0xc0 || marker > 0xcf || [0xc4, 0xc8, 0xcc].includes(marker)) continue;
    const [height, width] = [bytes.readUInt16BE(start + 5), bytes.readUInt16BE(start + 7)];
    return lying ? { width: height, height: width } : { width, height };
  }
  return null;
}

/** Whether EXIF tells viewers to rotate the picture by 90°, as for photos taken in portrait. */
function isTurned(exif: Buffer): boolean {
  if (exif.toString('latin1', 0, 4) !== 'Exif') return false;
  try {
    return orientationOf(exif.subarray(6)) >= 5;
  } catch {
    return false; // Viewers ignore damaged tags.
  }
}
