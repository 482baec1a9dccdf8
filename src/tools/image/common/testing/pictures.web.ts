import '@/media/testing/phone';

import { execute } from '@/media';
import { decoded } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';

/** A picture of one of FFmpeg's sources, e.g. "color=red:s=32x16". */
export async function drawPicture(name: string, source: string, frames = 1): Promise<string> {
  const path = `${cacheDir}/${name}`;
  const codec = name.endsWith('.webp') ? ['-c:v', 'libwebp'] : [];
  await execute(['-f', 'lavfi', '-i', source, ...codec, '-frames:v', `${frames}`, '-y', path]);
  return path;
}

/** Black in its left half, and clear in its right. */
export const HALF_CLEAR = 'color=black:s=16x16,format=rgba,pad=32:16:0:0:black@0';

const names = ['black', 'blue', 'lime', 'cyan', 'red', 'magenta', 'yellow', 'white'];

/** The nearest pure colour at a place, given in fractions, of each frame. */
export async function coloursAt(path: string, x: number, y: number): Promise<string[]> {
  const pixel = `format=rgba,crop=1:1:iw*${x}:ih*${y}`;
  const bytes = await decoded(path, ['-vf', pixel, '-fps_mode', 'passthrough', '-f', 'rawvideo']);
  return Array.from({ length: bytes.length / 4 }, (_, frame) => {
    const [r = 0, g = 0, b = 0, isOpaque] = bytes.subarray(frame * 4).map((value) => value >> 7);
    return isOpaque ? names[r * 4 + g * 2 + b]! : 'clear';
  });
}
