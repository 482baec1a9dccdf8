// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync, writeFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { describeInput } from '@/media';
import { makePicture, remake } from '@/media/testing/clips';
import { runJob } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { clearJob, validateEdits } from './exifJobs';

// The phone helper cannot clean this damaged file, so the job has to fall back to FFmpeg.
test('re-encodes a JPEG whose tags the phone cannot remove', async () => {
  const source = await remake(await makePicture('plain.png', '32x16'), 'tagged.jpg', []);
  // A JPEG comment segment: the marker FF FE, then the length 8, which counts its own two bytes
  // and the six letters. Latin-1 writes each character as one byte, whereas UTF-8 would write \xff
  // as two.
  const comment = Buffer.from('\xff\xfe\x00\x08secret', 'latin1');
  const jpeg = readFileSync(source);
  // Without its last marker.
  writeFileSync(source, Buffer.concat([jpeg.subarray(0, 2), comment, jpeg.subarray(2, -2)]));
  // The screen does this when it loads the picture.
  await describeInput(source);
  // The inputs are empty because clearJob reads the path it is given.
  const { file, toast } = await runJob(clearJob(source, '.jpg'), [], IMAGE);
  expect(toast).toBe('success: 已清除EXIF并保存到 Tamble/图片');
  expect(file).toMatch(/Download\/Tamble\/图片\/图片无EXIF_[\dT-]{19}\.jpg$/);
  expect(readFileSync(file).includes('secret')).toBe(false);
});

// Empty text skips its check, so the first row passes. A PNG is refused before any value is looked
// at.
test.each([
  [{ Make: '任意', GPSLatitude: '-33.5', Orientation: '' }, '.jpg', undefined],
  [{ GPSLatitude: '北纬22度' }, '.jpg', '「纬度」的值无效'],
  [{ Orientation: '9' }, '.jpg', '「方向」的值无效'],
  [{ Make: '任意' }, '.png', '该格式不支持修改EXIF'],
])('validates the edits %j of a %s', (edits, extension, validationError) => {
  expect(validateEdits(edits, extension)).toBe(validationError);
});
