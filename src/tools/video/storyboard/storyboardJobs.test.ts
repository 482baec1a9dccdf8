// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { probed, remake } from '@/media/testing/clips';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { cutJob, joinJob, type StoryboardSegment, saveAllJob } from './storyboardJobs';

/**
 * Splits a clip of three seconds with odd dimensions into three parts. Its sound ends in the first
 * one.
 */
async function cutRun() {
  const whole = await makeFadingClip('odd.webm', { size: '161x121', output: ['-c:v', 'libvpx'] });
  // Copies the picture and ends the sound at 0.5 s, so the second and third segments have none of
  // their own to cut.
  const clip = await remake(whole, 'short sound.webm', ['-c:v', 'copy', '-af', 'atrim=end=0.5']);
  // Has the form of planned segments: times in milliseconds, no file yet, and an `index` that
  // counts from 1.
  const planned = [0, 1, 2].map((i) => ({
    id: `${i}`,
    index: i + 1,
    outputPath: '',
    startTime: i * 1000,
    endTime: (i + 1) * 1000,
    duration: 1000,
  }));
  const visit = new ToolVisit(VIDEO);
  let run: StoryboardSegment[] = [];
  // The segments come out through the callback and not as a file of the job, which is why this
  // doesn't use `runJob`.
  const job = cutJob(planned, (cut) => (run = cut));
  await new ToolExport(visit).run(job, [visit.input(clip)]);
  return run as [StoryboardSegment, StoryboardSegment, StoryboardSegment];
}

const [first, second, third] = await cutRun();
/**
 * '' stands for a segment that was never cut, whereas `broken` names a file that doesn't exist.
 */
const uncut = { ...second, outputPath: '' };
const broken = { ...second, outputPath: '/gone.mp4', isMirrored: true };

test('joins segments in their new order, with mirroring and sound', async () => {
  // The apostrophe checks that the name is quoted correctly on its way to FFmpeg.
  const quoted = {
    ...third,
    outputPath: await remake(third.outputPath, "it's.mp4", ['-c', 'copy']),
  };
  const { file, toast } = await runJob(joinJob([quoted, { ...first, isMirrored: true }]), []);
  expect(toast).toBe('success: 视频已导出到相册');
  // The odd 161x121 has become an even size. A precision of 0.6 digits allows about 0.13 s of
  // difference.
  expect(await probed(file)).toEqual({
    size: '160x120',
    sound: true,
    duration: expect.closeTo(2, 0.6),
  });
  // The third segment comes first and isn't mirrored. Each segment lasts 1 s, so 1.1 s lies in the
  // mirrored first one.
  expect(await leftAndRight(file)).toEqual([0, 3]);
  expect(await leftAndRight(file, 1.1)).toEqual([10, 0]);
});

// Joining leaves out a segment without a path and mentions it, but fails as a whole if a named
// file is gone, whether that shows when mirroring it or when joining. Saving skips both kinds and
// counts the rest: of the four segments, two are saved. It fails when none is left.
test.each([
  [joinJob, [first, uncut], 'info: 视频已导出到相册，缺少 1 个分镜', 1],
  [joinJob, [first, broken], 'error: 导出失败', 0],
  [joinJob, [first, { ...broken, isMirrored: false }], 'error: 导出失败', 0],
  [joinJob, [uncut], 'error: 导出失败', 0],
  [
    saveAllJob,
    [first, uncut, broken, { ...third, isMirrored: true }],
    'success: 已保存 2 个分镜到相册',
    2,
  ],
  [saveAllJob, [uncut, broken], 'error: 保存失败', 0],
])('reports missing segments (%#)', async (jobOf, segments, text, count) => {
  const { files, toast } = await runJob(jobOf(segments), []);
  expect([toast, files.length]).toEqual([text, count]);
});
