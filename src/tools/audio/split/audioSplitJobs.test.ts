// @vitest-environment node
import '@/media/testing/phone';
import { copyFileSync, writeFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { cacheDir } from '@/media/testing/phone';
import type { Segment } from '@/tools/common/split/SplitPoints';
import { runJob } from '@/tools/common/testing/runJob';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { listenTo, makeTone } from '../common/testing/sounds';
import { cutJob, rejoinJob, saveAllJob } from './audioSplitJobs';

/**
 * Each segment lasts 1000 ms. The empty default path is the state before cutting, and also that of
 * a segment whose cut failed.
 */
const segment = (index: number, outputPath = '', startTime = 0): Segment => ({
  id: `${index}`,
  index,
  outputPath,
  startTime,
  endTime: startTime + 1000,
  duration: 1000,
});

// The tone is far shorter than 60 s, so a segment starting there gets no file. In the first row
// the other two still succeed and are counted; in the second nothing is left, so the callback
// isn't called and `written` stays undefined.
test.each([
  [[0, 60_000, 2000], [true, false, true], 'success: 成功分割成 2 个片段'],
  [[60_000], undefined, 'error: 分割失败'],
])('segments from %j ms: reports only those with a file', async (starts, expected, message) => {
  let written: boolean[] | undefined;
  const plan = starts.map((start, place) => segment(place + 1, '', start));
  const job = cutJob(plan, (run) => {
    written = run.map(({ outputPath }) => !!outputPath);
  });
  const { toast } = await runJob(job, await makeTone('a.wav'), AUDIO);
  expect([written, toast]).toEqual([expected, message]);
});

// The plan ends at 2000 ms, but the tone lasts about 3 s. The last segment is cut without a
// length, so it gets the remaining 2 s instead of 1 s.
test('the last segment reaches the end of a sound that is longer than the player reports', async () => {
  const last = await makeTone('last.mp3', { seconds: 0.1 });
  const plan = [segment(1), segment(2, '', 1000)];
  const job = cutJob(plan, (run) => copyFileSync(run[1]!.outputPath, last));
  await runJob(job, await makeTone('a.wav'), AUDIO);
  expect((await listenTo(last)).seconds).toBeCloseTo(2, 1);
});

test('splitting and joining speech with a low sample rate adds no pauses', async () => {
  const plan = [1, 2, 3].map((index) => segment(index, '', (index - 1) * 1000));
  // Paths outside the job's own output, so that the second job can join what the first one cut.
  const kept = plan.map((one) => ({ ...one, outputPath: `${cacheDir}/kept_${one.index}.mp3` }));
  const job = cutJob(plan, (run) => {
    for (const [place, { outputPath }] of run.entries()) {
      copyFileSync(outputPath, kept[place]!.outputPath);
    }
  });
  // Has to happen before the job runs, because writing the empty files afterwards would wipe the
  // copies.
  for (const { outputPath } of kept) writeFileSync(outputPath, '');
  await runJob(job, await makeTone('speech.wav', { rate: 16_000 }), AUDIO);
  const { file } = await runJob(rejoinJob(kept), [], AUDIO);
  // The sound lasts 3 s, so this leaves 0.15 s for the padding of three segments. The rate of
  // 16,000 is below `LOWEST_RATE`, so the segments are resampled while cutting.
  expect((await listenTo(file)).seconds).toBeLessThan(3.15);
});

test('saves and joins the segments in order, without the failed one', async () => {
  const run = [
    segment(1, await makeTone("it's high.mp3", { seconds: 1, pitch: 900 })),
    segment(2),
    segment(3, await makeTone('low.mp3', { seconds: 1, pitch: 300 })),
  ];
  const { files, toast } = await runJob(saveAllJob(run), [], AUDIO);
  // The last seven characters leave out the time stamp. The number comes from `index`, not from
  // the place among the saved files, so the failed segment leaves a gap at 02.
  expect([toast, ...files.map((file) => file.slice(-7))]).toEqual([
    'success: 已保存 2 个音频片段',
    '_01.mp3',
    '_03.mp3',
  ]);
  // Two joined seconds: 0.5 s is the middle of the high tone and 1.5 s that of the low one. A
  // precision of -1.5 allows a difference of about 16 Hz.
  const { pitchAt } = await listenTo((await runJob(rejoinJob(run), [], AUDIO)).file);
  expect([0.5, 1.5].map(pitchAt)).toEqual([expect.closeTo(900, -1.5), expect.closeTo(300, -1.5)]);
});

test('fails when the cached files were deleted', async () => {
  // The path isn't empty, so the segment isn't filtered out as a failed one and the job runs into
  // the absent file. When joining, one such file fails the whole export, even though the other
  // exists.
  const gone = segment(2, `${cacheDir}/gone.mp3`);
  const partly = [segment(1, await makeTone('a.mp3')), gone];
  expect(await runJob(saveAllJob([gone]), [], AUDIO)).toMatchObject({
    toast: 'error: 保存失败',
    files: [],
  });
  expect(await runJob(rejoinJob(partly), [], AUDIO)).toMatchObject({
    toast: 'error: 导出失败',
    files: [],
  });
});
