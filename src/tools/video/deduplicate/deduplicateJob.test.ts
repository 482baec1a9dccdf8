// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { probed, remake } from '@/media/testing/clips';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { deduplicateJob } from './deduplicateJob';

test('doubled frames go, and the length stays', async () => {
  const doubled = await remake(await makeNumberedClip('a.mp4'), 'b.mp4', [
    '-r',
    '20',
    '-c:v',
    'h264_mediacodec',
  ]);
  const { file } = await runJob(deduplicateJob, doubled);
  const frames = await frameNumbers(file);
  expect([new Set(frames).size, frames.length < 40]).toEqual([30, true]);
  expect((await probed(file)).duration).toBeCloseTo(3, 0);
});
