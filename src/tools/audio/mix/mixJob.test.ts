// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { runJob } from '@/tools/common/testing/runJob';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { listenTo, makeTone } from '../common/testing/sounds';
import { mixJob } from './mixJob';

test('mixes each track at its offset and volume', async () => {
  const inputs = await Promise.all([
    makeTone('a.wav', { pitch: 300, rate: 16_000 }),
    makeTone('beep.wav', { seconds: 0.5, pitch: 900 }),
  ]);
  // The first track is silent and only sets the length of 3 s. The beep has twice its normal
  // volume and lasts from 1.5 s to 2 s.
  const job = mixJob([
    { duration: 3000, volume: 0, offset: 0 },
    { duration: 500, volume: 200, offset: 1500 },
  ]);
  const { seconds, levelAt, pitchAt } = await listenTo((await runJob(job, inputs, AUDIO)).file);
  expect(seconds).toBeCloseTo(3, 1);
  // The times lie 0.1 s outside and inside each end of the beep.
  expect([1.4, 1.6, 1.9, 2.1].map((time) => levelAt(time) > 0.5)).toEqual([
    false,
    true,
    true,
    false,
  ]);
  expect(pitchAt(1.75)).toBeCloseTo(900, -1.5);
});

test('a track keeps its level when another one ends', async () => {
  const inputs = await Promise.all([
    makeTone('long.wav', { seconds: 2 }),
    makeTone('short.wav', { seconds: 0.5 }),
  ]);
  // The short track is muted, so just the long one is heard, before and after the other ends at
  // 0.5 s.
  const job = mixJob([
    { duration: 2000, volume: 100, offset: 0 },
    { duration: 500, volume: 0, offset: 0 },
  ]);
  const { levelAt } = await listenTo((await runJob(job, inputs, AUDIO)).file);
  // If the end of the short track made the long one louder, the ratio would drop below 1.
  expect(levelAt(0.3) / levelAt(1.5)).toBeCloseTo(1, 1);
});
