import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import { fileSystem } from '@/platform/fileSystem';
import { quietly } from '@/services/quietly';
import { unlink } from '../files';
import { generateOutputPath } from '../paths';
import { placeOf } from '../placeOf';
import { ffmpeg } from '../runner';
import { findIccProfile } from './icc';
import { srgbFilters } from './srgb';

/** ICC colour profile of a picture. If it is ignored, the colours look too dull or too bright. */
export interface ColorProfile {
  /** The profile is for RGB, so FFmpeg can keep it in a JPEG or PNG. */
  fitsRgb: boolean;
  /** Filters that convert the colours to sRGB, for all other cases. */
  toSrgb: string[];
}

/** Bytes to read: the profile precedes the pixels, but may follow a camera's notes and previews. */
const HEAD_LENGTH = 1 << 18;

/**
 * Converts the picture to a small JPEG, in which the profile can be read directly: it is compressed
 * in a PNG, and may be anywhere in a TIFF.
 */
async function readUncovered(path: string): Promise<Uint8Array> {
  const jpeg = generateOutputPath('jpg');
  try {
    const small = ['-i', path, '-vf', 'scale=16:16', '-frames:v', '1', '-y', jpeg];
    await ffmpeg.run(small);
    return await fileSystem.readBytes(jpeg);
  } finally {
    quietly(unlink(jpeg));
  }
}

const isCovered = (head: Uint8Array): boolean =>
  placeOf('iCCP', head) >= 0 || placeOf('II*\0', head) === 0 || placeOf('MM\0*', head) === 0;

const isStill = ({ format }: MediaInformation): boolean =>
  /^(image2|apng|\w+_pipe)$/.test(format.format_name ?? '');

/** Reads a still picture's colour profile; undefined if it has none, or for other media. */
export async function readColorProfile(
  path: string,
  found: MediaInformation,
): Promise<ColorProfile | undefined> {
  if (!isStill(found)) return undefined;
  try {
    const head = Uint8Array.from(await fileSystem.readHead(path, HEAD_LENGTH));
    const profile = findIccProfile(isCovered(head) ? await readUncovered(path) : head);
    if (!profile) return undefined;
    return {
      fitsRgb: profile.space === 'RGB',
      toSrgb: [...srgbFilters(profile), 'sidedata=delete:type=ICC_PROFILE'],
    };
  } catch {
    // The profile is cut off, or the file cannot be read.
    return undefined;
  }
}
