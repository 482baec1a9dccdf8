// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { runJob } from '@/tools/common/testing/runJob';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { listenTo, makeTone } from '../common/testing/sounds';
import { joinJob } from './joinJob';

test('joins sounds with different sample rates and channels in order', async () => {
  const inputs = await Promise.all([
    makeTone('a.wav', { seconds: 1, pitch: 300, rate: 8000 }),
    makeTone('b.flac', { seconds: 2, pitch: 900, rate: 48_000, options: ['-ac', '6'] }),
  ]);
  // The length is the sum of both inputs, 1 s and 2 s, in milliseconds.
  const { file } = await runJob(joinJob(3000), inputs, AUDIO);
  expect(file).toMatch(/音频拼接_\d{4}-\d\d-\d\dT\d\d-\d\d-\d\d\.mp3$/);
  const { seconds, pitchAt } = await listenTo(file);
  expect(seconds).toBeCloseTo(3, 1);
  // The samples lie 0.1 s on either side of the join at 1 s, so swapped inputs would fail. A
  // precision of -1.5 allows a deviation of about 16.
  expect([0.9, 1.1].map(pitchAt)).toEqual([expect.closeTo(300, -1.5), expect.closeTo(900, -1.5)]);
});

test.each([
  ['a mono WAV', 'mono.wav', []],
  ['a surround FLAC', 'surround.flac', ['-af', 'pan=5.1|FL=c0|FR=c0']],
])('%s keeps its level in stereo', async (_, name, options) => {
  const tone = await makeTone(name, { seconds: 1, options });
  // The tone is joined with itself, so 0.5 s lies in the middle of the first copy.
  const { levelAt } = await listenTo((await runJob(joinJob(2000), [tone, tone], AUDIO)).file);
  expect(levelAt(0.5)).toBeCloseTo(1, 1);
});
