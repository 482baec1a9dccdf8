// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { makeClip, probed } from '@/media/testing/clips';
import { recordingsOf } from '@/media/testing/recordings';
import { runJob } from '@/tools/common/testing/runJob';
import { borderJob } from './borderJob';

const recording = recordingsOf(makeClip('a.mp4', { size: '96x54', duration: 1 }));

// Plain and framed borders enlarge the picture on both sides: 96 + 2 × 5 = 106 and 54 + 2 × 5 =
// 64, while 50 adds 100 to each dimension of the upright clip. The mirrored border keeps the size.
test.each([
  ['solid', 5, 'odd.webm', '106x64'],
  ['frame', 50, 'upright.mp4', '154x196'],
  ['mirror', 200, 'odd.webm', '96x54'],
] as const)('a %s border of %i around %s', async (type, width, name, size) => {
  const { file } = await runJob(
    borderJob({ type, width, color: '#FF0000' }),
    await recording(name),
  );
  expect(await probed(file)).toMatchObject({ size, sound: true });
});
