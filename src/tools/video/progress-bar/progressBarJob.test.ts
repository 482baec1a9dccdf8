// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { decoded, makeClip } from '@/media/testing/clips';
import { GREEN, greenShift } from '@/tools/common/testing/greenClip';
import { runJob } from '@/tools/common/testing/runJob';
import { progressBarJob } from './progressBarJob';

test('the bar grows with the time and is complete in the last frame', async () => {
  const clip = await makeClip('a.mp4', { picture: 'color=r=2', size: '64x48', sound: false });
  const { file } = await runJob(progressBarJob('#FFFFFF'), clip);
  const rows = await decoded(file, [
    '-vf',
    'format=gray,crop=64:1:0:47,scale=1:1:flags=area',
    '-f',
    'rawvideo',
  ]);
  // Each frame's bottom row is averaged to one grey byte, and a white quarter gives about 255 / 4
  // = 64, so 1. At 2 frames per second and 2 s, the first frame already has (0 + 1/2) / 2 = a
  // quarter.
  expect([...rows].map((grey) => Math.round(grey / 64))).toEqual([1, 2, 3, 4]);
});

test('the bar has the right colour on HD video', async () => {
  expect(await greenShift(progressBarJob(GREEN), 238)).toBeLessThan(10);
});
