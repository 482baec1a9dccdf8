// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { describeInput } from '@/media';
import { makeClip, probed } from '@/media/testing/clips';
import { colorAt, type Recording, recordingsOf } from '@/media/testing/recordings';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { coverJob } from './coverJob';

test('replaces only the first frame', async () => {
  const { file } = await runJob(coverJob(2), await makeFadingClip('clip.mp4'));
  // The right side of the clip fades from 10 towards 0, so the 3 at time 0 is the frame from 2
  // seconds, and the 10 just after it is the clip's own beginning.
  expect(await leftAndRight(file, 0)).toEqual([0, 3]);
  expect(await leftAndRight(file, 0.04)).toEqual([0, 10]);
  expect(await probed(file)).toMatchObject({ duration: expect.closeTo(3, 1), sound: true });
  // A JPEG's format would show that the video has taken over its colour range.
  expect((await describeInput(file)).picture?.pixelFormat).toBe('yuv420p');
});

/**
 * One flat colour throughout, so that the cover must look like the frames around it, and a wrong
 * colour conversion shows up as a difference.
 */
const recording = recordingsOf(
  makeClip('orange.mp4', { size: '96x54', picture: 'color=0xC85A14' }),
);

test.each<Recording>([
  'hdr.mp4',
  'wide pixels.mp4',
  'odd.webm',
  'spatial sound.mov',
  'short picture.mp4',
])('a cover made of the last frame of %s has the same colours as the video', async (name) => {
  const { file } = await runJob(coverJob(2), await recording(name));
  expect(await probed(file)).toMatchObject({ size: '96x54', sound: true });
  // Only the first frame is replaced, so the one at 1 second still has the colour of the video
  // itself.
  const rest = await colorAt(file, 1);
  // A precision of -1 allows each value to differ by less than 5.
  expect(await colorAt(file)).toEqual(rest.map((value) => expect.closeTo(value, -1)));
});
