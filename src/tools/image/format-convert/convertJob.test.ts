// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { remake } from '@/media/testing/clips';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import {
  colourOf,
  coloursAt,
  drawGreenInP3,
  drawPicture,
  GREEN_IN_P3,
  HALF_CLEAR,
  HALF_CLEAR_PALETTE,
  writeGreenAvif,
} from '../common/testing/pictures';
import { convertJob } from './convertJob';
import { IMAGE_FORMATS } from './formats';

/**
 * Finds the format by its label. A misspelled label gives undefined, and convertJob then throws
 * when it destructures it.
 */
const jobFor = (label: string) =>
  convertJob(IMAGE_FORMATS.find((format) => format.label === label)!);

// JPEG and BMP come out without transparency, so the clear half must turn white, not black.
test.each([
  ['JPG', 'white'],
  ['WEBP', 'clear'],
  ['BMP', 'white'],
  ['GIF', 'clear'],
  ['TIFF', 'clear'],
  ['ICO', 'clear'],
])('the transparent half of a PNG becomes, in a %s, %s', async (label, colour) => {
  for (const source of [HALF_CLEAR, HALF_CLEAR_PALETTE]) {
    const { file, toast } = await runJob(jobFor(label), await drawPicture('a.png', source), IMAGE);
    expect(toast).toBe(SAVED);
    // The stamp has 14 digits, down to the second. Both sources can be converted within the same
    // second, so the second file may get the suffix " (1)".
    expect(file).toMatch(new RegExp(`图片转格式_\\d{14}( \\(1\\))?\\.${label.toLowerCase()}$`));
    expect([await coloursAt(file, 0.2, 0.5), await coloursAt(file, 0.8, 0.5)]).toEqual([
      ['black'],
      [colour],
    ]);
  }
});

// Without a profile, viewers take the stored values as they are, so the pixels themselves have to
// be converted.
test.each(['WEBP', 'BMP', 'GIF', 'TIFF', 'ICO'])(
  'a Display P3 photo keeps its colours in a %s, which has no profile',
  async (label) => {
    const { file } = await runJob(jobFor(label), await drawGreenInP3('photo.jpg'), IMAGE);
    expect(await colourOf(file)).toEqual(GREEN_IN_P3);
  },
);

test.each(['JPG', 'PNG', 'WEBP'])('an AVIF keeps its colours in a %s', async (label) => {
  const { file } = await runJob(jobFor(label), writeGreenAvif('photo.avif'), IMAGE);
  // A precision of -0.9 allows a difference of 10 ** 0.9 / 2, so each channel may be off by almost
  // 4.
  expect(await colourOf(file)).toEqual([59, 176, 73].map((value) => expect.closeTo(value, -0.9)));
});

// An icon is at most 256 pixels high. Scaled to that, a picture of 2x4000 would be 0.128 pixels
// wide, which must not round to 0.
test.each([
  ['grey', 'color=white:s=64x48,format=gray'],
  ['very narrow', 'color=white:s=2x4000'],
])('converts a %s photo to an icon', async (_, source) => {
  const photo = await drawPicture('photo.jpg', source);
  expect((await runJob(jobFor('ICO'), photo, IMAGE)).toast).toBe(SAVED);
});

test('converts the first frame of an animation, or all frames to WEBP and GIF', async () => {
  const gif = await drawPicture('moving.gif', 'testsrc2=s=32x16:r=2', 3);
  const { toast } = await runJob(jobFor('PNG'), gif, IMAGE);
  expect(toast).toBe(`${SAVED}，动图只保留第一帧`);
  // An animated PNG has the extension of a still picture, so its frames must be recognised by the
  // content.
  const png = await remake(gif, 'moving.png', ['-f', 'apng']);
  for (const source of [gif, png]) {
    const { file } = await runJob(jobFor('WEBP'), source, IMAGE);
    // An animated WebP has one ANMF chunk for each frame, and the source has three frames.
    expect(readFileSync(file, 'latin1').match(/ANMF/g)).toHaveLength(3);
  }
  const { file } = await runJob(jobFor('GIF'), png, IMAGE);
  // One colour for each frame.
  expect(await coloursAt(file, 0.5, 0.5)).toHaveLength(3);
});
