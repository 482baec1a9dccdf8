// @vitest-environment node
import '@/media/testing/phone';
import { writeFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { emitter } from '@/services/emitter';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { recordToasts, runJob } from '@/tools/common/testing/runJob';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import { trimJob } from './trimJob';
import { VideoTool } from './VideoTool';

test('returns the result to the caller instead of saving it, and keeps the file', async () => {
  const received: string[] = [];
  emitter.on('videoTrimCompleted', ({ path }) => received.push(path));
  // The second argument selects the return mode, which replaces the usual delivery.
  const job = trimJob({ startTime: 1000, length: 2000 }, true);
  const { file, files, toast } = await runJob(job, await makeFadingClip('clip.mp4'));
  // The empty list shows that nothing was saved, and the event carries the path as a file URI.
  expect([toast, files, received]).toEqual(['success: 裁剪完成', [], [`file://${file}`]]);
  // The length of 2000 milliseconds must become 2 seconds, with a tolerance of 0.05.
  expect(await probed(file)).toMatchObject({ duration: expect.closeTo(2, 1) });
  expect(await leftAndRight(file)).toEqual([0, 7]);
});

// The job does not check its range, so both cases run the export and fail only because nothing was
// written.
test.each([
  ['starts after the end', { startTime: 9000, length: 2000 }],
  ['is empty', { startTime: 1000, length: 0 }],
])('fails when the range %s', async (_, range) => {
  const job = trimJob(range);
  const { files, toast } = await runJob(job, await makeFadingClip('short.mp4'));
  expect([toast, files]).toEqual(['error: 导出文件为空', []]);
});

test.each([
  ['exports', 'early.mp4', 'success: 已保存到相册'],
  ['reports an unreadable video instead of a wrong range', 'broken.mp4', 'error: 无法处理视频文件'],
])('a tap on 导出 before the player has loaded %s', async (_, name, toast) => {
  // This file exists but holds plain text, so the failure comes from reading it and not from a
  // missing path.
  writeFileSync(`${cacheDir}/broken.mp4`, 'no video');
  await makeFadingClip('early.mp4');
  // Recording starts before the export, so that no toast is missed.
  const toasts = recordToasts();
  const tool = new VideoTool(`${cacheDir}/${name}`);
  const range = new TrimRange(tool.preview);
  // The range and its error are read inside the callback, thus when startExport runs it and not at
  // the moment of the tap.
  await tool.startExport(() => tool.export(trimJob(range), range.validationError));
  await expect.poll(() => toasts).toEqual([toast]);
  tool.visit.close();
});
