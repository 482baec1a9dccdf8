// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { coloursAt, drawPicture, HALF_CLEAR } from '../common/testing/pictures';
import { convertJob } from './convertJob';
import { IMAGE_FORMATS } from './formats';

const jobFor = (label: string) =>
  convertJob(IMAGE_FORMATS.find((format) => format.label === label)!);

test.each([
  ['JPG', 'white'],
  ['WEBP', 'clear'],
  ['BMP', 'white'],
  ['GIF', 'clear'],
  ['TIFF', 'clear'],
  ['ICO', 'clear'],
])('the clear half of a PNG is in a %s %s', async (label, colour) => {
  const { file, toast } = await runJob(
    jobFor(label),
    await drawPicture('clear.png', HALF_CLEAR),
    IMAGE,
  );
  expect(toast).toBe(SAVED);
  expect(file).toMatch(new RegExp(`图片转格式_\\d{14}\\.${label.toLowerCase()}$`));
  expect(await coloursAt(file, 0.8, 0.5)).toEqual([colour]);
});

test('an animation gives its first frame, and all of them to a WEBP', async () => {
  const source = await drawPicture('moving.gif', 'testsrc2=s=32x16:r=2', 3);
  expect((await runJob(jobFor('PNG'), source, IMAGE)).toast).toBe(SAVED);
  const { file } = await runJob(jobFor('WEBP'), source, IMAGE);
  expect(readFileSync(file, 'latin1').match(/ANMF/g)).toHaveLength(3);
});
