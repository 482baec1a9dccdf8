// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { silenceJob } from './silenceJob';

test('the frames stay as they are, without sound; a silent video is refused', async () => {
  const clip = await makeNumberedClip('a.mp4');
  const { file } = await runJob(silenceJob, clip);
  expect([(await probed(file)).sound, await frameNumbers(file)]).toEqual([
    false,
    [...Array(30).keys()],
  ]);
  expect((await runJob(silenceJob, file)).toast).toBe('error: 该视频没有声音');
});
