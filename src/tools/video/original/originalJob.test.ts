// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import { beepTime, frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { SPLICE_FILTER_PRESETS } from '../common/splicePresets';
import { originalJob } from './originalJob';

const clip = await makeNumberedClip('a.mp4');
const range = { startTime: 500, length: 2000, speed: 2 };

test('puts the cover first, followed by the reversed range at its speed', async () => {
  const effects = new Set(['reverse', 'md5'] as const);
  const { file } = await runJob(originalJob({ ...range, coverTime: 2.85, effects }), clip);
  expect(await frameNumbers(file)).toEqual([28, 22, 20, 18, 16, 14, 12, 10, 8, 6]);
  expect(await beepTime(file)).toBeCloseTo(0.7, 1);
});

test('combining all effects keeps the size and duration', async () => {
  const effects = new Set([
    'mirror',
    'brighten',
    'sharpen',
    'blur',
    'random',
    'mute',
    'highBitrate',
  ] as const);
  const { filter } = SPLICE_FILTER_PRESETS[1]!;
  const { file } = await runJob(originalJob({ ...range, filter, effects }), clip);
  expect(await probed(file)).toEqual({ size: '64x48', duration: 1, sound: false });
});
