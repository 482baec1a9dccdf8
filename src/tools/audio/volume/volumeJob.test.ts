// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { describeInput } from '@/media';
import { runJob } from '@/tools/common/testing/runJob';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { listenTo, makeTone, makeToneWithCover } from '../common/testing/sounds';
import { volumeJob } from './volumeJob';

// Halfway through a fade of one second the gain is half of 1.5, hence 0.75 at 0.5 and 2.5 seconds,
// with the full 1.5 in the middle of the three-second sound.
test('fades in to the new volume and out again', async () => {
  const job = volumeJob(150, { fadeIn: 1000, fadeOut: 1000 });
  const { file } = await runJob(job, await makeTone('a.wav', { rate: 16_000 }), AUDIO);
  const { seconds, levelAt } = await listenTo(file);
  // The second argument of `closeTo` is a number of decimal digits, not a tolerance: 0.7 allows a
  // difference of about 0.1, which is 10^-0.7 / 2.
  expect([seconds, ...[0.5, 1.5, 2.5].map(levelAt)]).toEqual(
    [3, 0.75, 1.5, 0.75].map((value) => expect.closeTo(value, 0.7)),
  );
});

test("keeps a song's cover as a JPEG", async () => {
  const source = await makeToneWithCover('song.mp3');
  const { file } = await runJob(volumeJob(150, { fadeIn: 0, fadeOut: 0 }), source, AUDIO);
  expect((await describeInput(file)).cover).toBe('mjpeg');
});
