// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { remake } from '@/media/testing/clips';
import { beepTime, frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { speedJob } from './speedJob';

test('double speed halves the duration and keeps the sound in sync', async () => {
  const { file } = await runJob(speedJob(2), await makeNumberedClip('a.mp4'));
  const frames = await frameNumbers(file);
  // The source has 30 frames in 3 seconds. At double speed, 1.5 seconds hold 15 frames, and frame
  // 5 shows source frame 2 * 5 = 10.
  expect([frames.length, frames[5]]).toEqual([15, 10]);
  // The source beeps at about 1 second, which double speed moves to 0.5.
  expect(await beepTime(file)).toBeCloseTo(0.5, 1);
});

// An MKV rounds its time stamps to milliseconds.
test.each([
  ['a.mp4', 24],
  ['a.mp4', 30],
  ['a.mkv', 30],
  ['a.mkv', 16],
  ['a.mkv', 22],
])('double speed keeps every other frame of %s with %i fps', async (name, fps) => {
  const { file } = await runJob(speedJob(2), await makeNumberedClip(name, { seconds: 1, fps }));
  // For 24 fps, these are the 12 frames 0, 2, 4 and so on up to 22.
  const expected = Array.from({ length: fps / 2 }, (_, frame) => 2 * frame);
  expect(await frameNumbers(file)).toEqual(expected);
});

test('double speed shows the frames of an uneven clip in time, up to the last', async () => {
  const clip = await makeNumberedClip('b.mp4', { seconds: 1, fps: 30 });
  const uneven = await remake(clip, 'uneven.mp4', [
    ...['-vf', 'select=mod(n+4\\,9)', '-fps_mode', 'passthrough'],
    ...['-c:v', 'h264_mediacodec', '-b:v', '1M'],
  ]);
  const { file } = await runJob(speedJob(2), uneven);
  // The filter above drops the frames for which n + 4 is divisible by 9: 5, 14 and 23. Of the even
  // frames, just 14 is missing, so output frame 7 repeats the moment before it and shows 13.
  const expected = Array.from({ length: 15 }, (_, frame) => 2 * frame - +(frame === 7));
  expect(await frameNumbers(file)).toEqual(expected);
});
