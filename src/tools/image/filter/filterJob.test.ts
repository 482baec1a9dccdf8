// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { decoded } from '@/media/testing/clips';
import { ADJUSTMENT_ITEMS } from '@/tools/common/filters/adjustmentItems';
import { FilterSettings } from '@/tools/common/filters/FilterSettings';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { coloursAt, drawPicture, HALF_CLEAR } from '../common/testing/pictures';
import { filterJob } from './filterJob';

// The last column is the colour expected in the right half, which is transparent in the PNG and
// the WebP. The left half is black and turns white.
test.each([
  ['photo.jpg', '.jpg', 'white'],
  ['clear.png', '.png', 'clear'],
  ['clear.webp', '.webp', 'clear'],
])('filters %s and keeps its format', async (name, extension, right) => {
  const settings = new FilterSettings(() => []);
  // FFmpeg's vignette works on formats without alpha, so the right half stays clear only because
  // filterJob sets the alpha channel aside.
  settings.setPreset({ ...settings.preset, filter: 'negate,vignette=0.01' });
  settings.setIntensity(90);
  const source = await drawPicture(name, HALF_CLEAR);
  const { file, toast } = await runJob(filterJob(settings, extension), source, IMAGE);
  expect([toast, file.endsWith(extension)]).toEqual([SAVED, true]);
  expect([await coloursAt(file, 0.2, 0.5), await coloursAt(file, 0.8, 0.5)]).toEqual([
    ['white'],
    [right],
  ]);
});

// The two formats take different routes: JPEG is filtered in yuvj420p, PNG with the chain from the
// settings.
test.each([40, -40])('adjustments of %d give JPEG and PNG the same colours', async (value) => {
  const settings = new FilterSettings(() => [], 'manual');
  for (const item of ADJUSTMENT_ITEMS) {
    settings.selectAdjustment(item);
    // Raises the value to the item's minimum: an item that starts at 0 gets 0 instead of -40.
    settings.adjust(Math.max(item.min, value));
  }
  const meanColour = async (extension: string) => {
    const source = await drawPicture(`brown${extension}`, 'color=0xA06840:s=64x64');
    const { file } = await runJob(filterJob(settings, extension), source, IMAGE);
    // Averages the whole picture into one pixel, which leaves three bytes: red, green and blue.
    return decoded(file, ['-vf', 'format=rgb24,scale=1:1:flags=area', '-f', 'rawvideo']);
  };
  const [jpeg, png] = [await meanColour('.jpg'), await meanColour('.png')];
  // Lossy compression and rounding shift the JPEG slightly, so each channel may differ by up to 5
  // of 255.
  for (const channel of [0, 1, 2]) expect(Math.abs(jpeg[channel]! - png[channel]!)).toBeLessThan(6);
});

// Without a filter the job copies the file, so even the bytes must match.
test('saves an animation unchanged if no filter is selected', async () => {
  const source = await drawPicture('moving.gif', 'testsrc2=s=32x16', 3);
  const { file } = await runJob(filterJob(new FilterSettings(() => []), '.gif'), source, IMAGE);
  expect(readFileSync(file)).toEqual(readFileSync(source));
});
