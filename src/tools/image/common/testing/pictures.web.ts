import '@/media/testing/phone';

import { readFileSync, writeFileSync } from 'node:fs';
import { expect } from 'vitest';
import { execute } from '@/media';
import { decoded } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';

/** Writes a picture from an FFmpeg source, e.g. "color=red:s=32x16". */
export async function drawPicture(name: string, source: string, frames = 1): Promise<string> {
  const path = `${cacheDir}/${name}`;
  const codec = name.endsWith('.webp') ? ['-c:v', 'libwebp'] : [];
  await execute(['-f', 'lavfi', '-i', source, ...codec, '-frames:v', `${frames}`, '-y', path]);
  return path;
}

/** The left half is black, the right half transparent. */
export const HALF_CLEAR = 'color=black:s=16x16,format=rgba,pad=32:16:0:0:black@0';

/** `HALF_CLEAR` with a colour palette, like many small logos. */
export const HALF_CLEAR_PALETTE = `${HALF_CLEAR},trim=end_frame=1,split[a][b];[b]palettegen[c];[a][c]paletteuse`;

const names = ['black', 'blue', 'lime', 'cyan', 'red', 'magenta', 'yellow', 'white'];

/** The nearest pure colour of one pixel in each frame; `x` and `y` are fractions of the size. */
export async function coloursAt(path: string, x: number, y: number): Promise<string[]> {
  const pixel = `format=rgba,crop=1:1:iw*${x}:ih*${y}`;
  const bytes = await decoded(path, ['-vf', pixel, '-fps_mode', 'passthrough', '-f', 'rawvideo']);
  return Array.from({ length: bytes.length / 4 }, (_, frame) => {
    const [r = 0, g = 0, b = 0, isOpaque] = bytes.subarray(frame * 4).map((value) => value >> 7);
    return isOpaque ? names[r * 4 + g * 2 + b]! : 'clear';
  });
}

/** Red, green and blue of the pixel in the middle of the first frame. */
export async function colourOf(path: string): Promise<number[]> {
  const pixel = 'format=rgb24,crop=1:1:iw/2:ih/2';
  return [...(await decoded(path, ['-vf', pixel, '-frames:v', '1', '-f', 'rawvideo']))];
}

/** The green of `drawGreenInP3` after a browser has converted it to sRGB. */
export const GREEN_IN_P3 = [0, 163, 70].map((value) => expect.closeTo(value, -1));

const fixed = (...numbers: number[]): Buffer => {
  const bytes = Buffer.alloc(4 * numbers.length);
  for (const [index, number] of numbers.entries()) {
    bytes.writeInt32BE(Math.round(number * 0x10000), 4 * index);
  }
  return bytes;
};
const tag = (type: string, ...content: Buffer[]) =>
  Buffer.concat([Buffer.from(`${type}\0\0\0\0`), ...content]);

/** An ICC profile with the Display P3 primaries and the sRGB transfer curve. */
function displayP3(): Buffer {
  const curve = tag('para', Buffer.of(0, 3, 0, 0), fixed(2.4, 0.94787, 0.05213, 0.0774, 0.04045));
  const tags: [name: string, content: Buffer][] = [
    ['rXYZ', tag('XYZ ', fixed(0.51512, 0.2412, -0.00105))],
    ['gXYZ', tag('XYZ ', fixed(0.29198, 0.69225, 0.04189))],
    ['bXYZ', tag('XYZ ', fixed(0.1571, 0.06657, 0.78407))],
    ['wtpt', tag('XYZ ', fixed(0.9642, 1, 0.82491))],
    ...(['rTRC', 'gTRC', 'bTRC'] as const).map((name): [string, Buffer] => [name, curve]),
  ];
  const header = Buffer.alloc(132 + 12 * tags.length);
  header.write('mntrRGB XYZ ', 12);
  header.write('acsp', 36);
  header[8] = 4;
  header.writeInt32BE(tags.length, 128);
  let end = header.length;
  for (const [index, [name, content]] of tags.entries()) {
    const at = 132 + 12 * index;
    header.write(name, at);
    header.writeInt32BE(end, at + 4);
    header.writeInt32BE(content.length, at + 8);
    end += content.length;
  }
  header.writeInt32BE(end, 0);
  return Buffer.concat([header, ...tags.map(([, content]) => content)]);
}

/** A green JPEG with a Display P3 profile, which many phones add to their photos. */
export async function drawGreenInP3(name: string): Promise<string> {
  const path = await drawPicture(name, 'color=0x00A050:s=64x48,format=rgb24');
  const jpeg = readFileSync(path);
  const profile = Buffer.concat([
    Buffer.from('\xff\xe2\0\0ICC_PROFILE\0\x01\x01', 'latin1'),
    displayP3(),
  ]);
  profile.writeUInt16BE(profile.length - 2, 2);
  writeFileSync(path, Buffer.concat([jpeg.subarray(0, 2), profile, jpeg.subarray(2)]));
  return path;
}

/** A green AVIF with the colour matrix of HD video. Only some versions of FFmpeg can write one. */
export function writeGreenAvif(name: string): string {
  const path = `${cacheDir}/${name}`;
  writeFileSync(path, Buffer.from(GREEN_AVIF, 'base64'));
  return path;
}

const GREEN_AVIF = [
  'AAAAIGZ0eXBhdmlmAAAAAGF2aWZtaWYxbWlhZk1BMUEAAAD5bWV0YQAAAAAAAAAvaGRscgAAAAAAAAAAcGljdAAAAAAA',
  'AAAAAAAAAFBpY3R1cmVIYW5kbGVyAAAAAA5waXRtAAAAAAABAAAAHmlsb2MAAAAARAAAAQABAAAAAQAAASEAAAAfAAAA',
  'KGlpbmYAAAAAAAEAAAAaaW5mZQIAAAAAAQAAYXYwMUNvbG9yAAAAAGppcHJwAAAAS2lwY28AAAAUaXNwZQAAAAAAAAAQ',
  'AAAAEAAAABBwaXhpAAAAAAMICAgAAAAMYXYxQ4EgAAAAAAATY29scm5jbHgAAQABAAGAAAAAF2lwbWEAAAAAAAAAAQAB',
  'BAECgwQAAAAnbWRhdAoIOAz/20BAQGQyExUAAABIAAAAAHiXqkiOs+cDa6A=',
].join('');
