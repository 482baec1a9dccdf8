import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import { fileSystem } from '@/platform/fileSystem';
import { quietly } from '@/services/quietly';
import { unlink } from '../files';
import { generateOutputPath } from '../paths';
import { placeOf } from '../placeOf';
import { ffmpeg } from '../runner';
import { findIccProfile } from './icc';
import { srgbFilters } from './srgb';

/** The ICC profile of a picture, without which its colours look duller or brighter. */
export interface ColorProfile {
  /** FFmpeg hands it on to a JPEG or PNG, which are made of red, green and blue. */
  fitsRgb: boolean;
  /** Filters that make do without it, for everything else. */
  toSrgb: string[];
}

/** Profiles stand in front of the pixels, but a camera's notes and previews may come before them. */
const HEAD_LENGTH = 1 << 18;

/** A PNG's profile is compressed, and a TIFF's may lie anywhere: in a JPEG, FFmpeg writes it in the open. */
async function readUncovered(path: string): Promise<Uint8Array> {
  const jpeg = generateOutputPath('jpg');
  try {
    const small = ['-i', path, '-vf', 'scale=16:16', '-frames:v', '1', '-y', jpeg];
    await ffmpeg.run(small, { background: true });
    return await fileSystem.readBytes(jpeg);
  } finally {
    quietly(unlink(jpeg));
  }
}

const isCovered = (head: Uint8Array): boolean =>
  placeOf('iCCP', head) >= 0 || placeOf('II*\0', head) === 0 || placeOf('MM\0*', head) === 0;

const isStill = ({ format }: MediaInformation): boolean =>
  /^(image2|apng|\w+_pipe)$/.test(format.format_name ?? '');

/** Undefined for a file without one, and for all but still pictures. */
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
    // The profile is cut off, or the phone cannot read the file.
    return undefined;
  }
}
