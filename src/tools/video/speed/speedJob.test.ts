// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { beepTime, frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { speedJob } from './speedJob';

test('double speed halves the duration and keeps the sound in sync', async () => {
  const { file } = await runJob(speedJob(2), await makeNumberedClip('a.mp4'));
  const frames = await frameNumbers(file);
  expect([frames.length, frames[5]]).toEqual([15, 10]);
  expect(await beepTime(file)).toBeCloseTo(0.5, 1);
});

// An MKV rounds its time stamps to milliseconds.
test.each([
  ['a.mp4', 24],
  ['a.mp4', 30],
  ['a.mkv', 30],
])('double speed keeps every other frame of %s with %i fps', async (name, fps) => {
  const { file } = await runJob(speedJob(2), await makeNumberedClip(name, { seconds: 1, fps }));
  const expected = Array.from({ length: fps / 2 }, (_, frame) => 2 * frame);
  expect(await frameNumbers(file)).toEqual(expected);
});
