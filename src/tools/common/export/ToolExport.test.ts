// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { beforeAll, expect, test } from 'vitest';
import { execute, FFmpegError, produce, writeAtomically } from '@/media';
import { makeClip, remake } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { recordToasts, runJob, watchFolders } from '../testing/runJob';
import { VideoFrames } from '../timeline/VideoFrames';
import { AUDIO, VIDEO } from '../visit/inputKinds';
import { ToolVisit } from '../visit/ToolVisit';
import { toPublicFolder, withoutDelivery } from './deliveries';
import type { ExportJob } from './exportJob';
import { ToolExport } from './ToolExport';

let clip: string;
beforeAll(async () => {
  // One second at a tiny size keeps the encoding quick. The tests only read this clip, so they can
  // share it.
  clip = await makeClip('clip.mp4', { duration: 1, size: '64x48' });
});

/**
 * Without options this is a job that succeeds. The tests add FFmpeg options or override single
 * fields to make it fail at a chosen step.
 */
const jobWith = (...options: string[]): ExportJob => ({
  name: 'made',
  failure: '转换失败',
  commandFailure: '请重试',
  make: (files) =>
    produce(files.outputPath, (output) => ['-i', files.inputPath, ...options, '-y', output], files),
});

// Stream 7 does not exist in the clip, so the first job fails inside FFmpeg and shows
// `commandFailure`, while the plain error of the third shows `failure`. The last job writes
// nothing and still gets past `checkResult`, which rates a missing file as good, so it is the
// delivery to the album that fails.
test.each<[string, Partial<ExportJob>]>([
  ['请重试', jobWith('-map', '7')],
  ['导出文件不存在', { make: ({ outputPath }) => writeAtomically(outputPath, async () => {}) }],
  ['转换失败', { make: () => Promise.reject(new Error()) }],
  [
    '存储空间不足',
    { make: () => Promise.reject(new FFmpegError('x.mp4: No space left on device', false)) },
  ],
  ['导出成功，但保存到相册失败', { make: async () => {} }],
])('a failed job shows "%s"', async (text, job) => {
  const ended = await runJob({ ...jobWith(), ...job }, clip);
  expect(ended).toEqual({ toast: `error: ${text}`, files: [], file: '' });
});

test('tells that a file has no content, as the start of a live stream alone', async () => {
  const fragments = ['-c', 'copy', '-movflags', 'frag_keyframe+empty_moov'];
  const path = await remake(clip, 'start.mp4', fragments);
  // An MP4 box begins with a four-byte length followed by its type, so cutting 4 bytes before
  // "moof" ends the file exactly where the first fragment would begin. The header stays readable
  // but describes no frames.
  writeFileSync(path, readFileSync(path).subarray(0, readFileSync(path).indexOf('moof') - 4));
  const ended = await runJob(jobWith(), path);
  expect(ended).toMatchObject({ toast: 'error: 无法处理视频文件', files: [] });
});

test('saves nothing if one of several inputs is unreadable', async () => {
  // The extension promises sound but the content is plain text. Describing this input fails before
  // `make` is called, so the readable clip is not exported either.
  writeFileSync(`${cacheDir}/text.mp3`, 'no sound');
  const ended = await runJob(jobWith(), [clip, `${cacheDir}/text.mp3`], AUDIO);
  expect(ended).toMatchObject({ toast: 'error: 无法处理音频文件', files: [] });
});

test('exports once despite repeated taps, and can save the file later', async () => {
  const [toasts, saved] = [recordToasts(), watchFolders('Download')];
  const visit = new ToolVisit(AUDIO);
  const exporting = new ToolExport(visit);
  const tap = () =>
    exporting.run({ ...jobWith(), deliver: withoutDelivery() }, [visit.input(clip)]);
  // Both taps happen before anything is awaited. The first has already set `isRunning`, so the
  // second resolves with undefined.
  const [path = '', second] = await Promise.all([tap(), tap()]);
  expect([second, toasts, saved()]).toEqual([undefined, [], []]);

  await exporting.save(path, toPublicFolder('audio', { prefix: '音频裁剪' }));
  // The prefix replaces the job's name "made", and the part from the last underscore on, the time
  // stamp and extension, is kept.
  expect(saved()).toEqual([expect.stringMatching(/音频\/音频裁剪_\d+\.mp3$/)]);
  rmSync(path);
  await exporting.save(path);
  expect(toasts).toEqual(['success: 保存成功', 'error: 导出文件不存在']);
});

test('leaving the tool cancels its runs only, shows no toast and deletes its files', async () => {
  const [toasts, written] = [recordToasts(), watchFolders('cache', 'DCIM')];
  const visit = new ToolVisit(VIDEO);
  const input = visit.input('content://media/cache/clip.mp4');
  const frames = new VideoFrames(visit, { prefix: 'test' });
  // Leaves extracted frames in the cache, so that closing the visit has more to delete than the
  // export's own file.
  frames.extractFrames(input, 1);
  await expect.poll(() => frames.list).not.toEqual([]);

  // `tpad=stop=-1` repeats the last frame without end, so this export can only end by being
  // cancelled.
  const exported = new ToolExport(visit).run(jobWith('-an', '-vf', 'tpad=stop=-1'), [input]);
  // Waits for the partial file, so that the visit closes while FFmpeg is writing.
  await expect.poll(() => written().join()).toMatch(/part_\w+\.mp4/);
  // Started outside the visit, so closing the visit must let it finish.
  const other = execute(['-i', clip, '-f', 'null', '-']);
  visit.close();
  expect(await exported).toBeUndefined();
  await other;
  await expect.poll(written).toEqual([]);
  expect(toasts).toEqual([]);
});
