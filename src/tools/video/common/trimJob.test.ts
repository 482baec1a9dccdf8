// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import { emitter } from '@/services/emitter';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { trimJob } from './trimJob';

test('a part is handed back instead of saved, and outlives the tool', async () => {
  const received: string[] = [];
  emitter.on('videoTrimCompleted', ({ path }) => received.push(path));
  const job = trimJob({ startTime: 1000, length: 2000 }, true);
  const { file, files, toast } = await runJob(job, await makeFadingClip('clip.mp4'));
  expect([toast, files, received]).toEqual(['success: 裁剪完成', [], [`file://${file}`]]);
  expect(await probed(file)).toMatchObject({ duration: expect.closeTo(2, 1) });
  expect(await leftAndRight(file)).toEqual([0, 7]);
});
