// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { describeInput, splitVideo } from '@/media';
import { decoded, remake } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { beepTime, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import type { TimeRange } from '@/tools/common/timeline/TrimRange';
import { trimJob } from '@/tools/video/common/trimJob';
import { cropJob } from '@/tools/video/crop/cropJob';
import { gifJob } from '@/tools/video/gif/gifJob';
import { originalJob } from '@/tools/video/original/originalJob';
import { prependJob } from '@/tools/video/preview-prepend/prependJob';
import { createSpliceVideoItem } from '@/tools/video/splice/clips';
import { spliceJob } from '@/tools/video/splice/spliceJob';

// A screen recorder writes no frames while nothing moves.
const whole = await makeNumberedClip('whole.mp4', { seconds: 4 });
/**
 * Shared by both recordings, as filtering the picture requires encoding it again.
 */
const h264 = ['-c:v', 'h264_mediacodec', '-b:v', '1M'];
/**
 * Drops the frames from 0.7 to 3.2 s. `vfr` keeps the times of the others; a constant frame rate
 * would fill the gap with duplicates and defeat the test.
 */
const gap = ['-vf', "select='lt(t,0.7)+gt(t,3.2)'", '-fps_mode', 'vfr', ...h264];
/**
 * In `gap` the picture stands still in the middle. In `tail` it ends at 2.5 s while the sound goes
 * on, because just the picture is trimmed.
 */
const recordings = {
  gap: await remake(whole, 'gap.mp4', gap),
  tail: await remake(whole, 'tail.mp4', ['-vf', 'trim=end=2.5', ...h264]),
};

/**
 * Runs the job with the same file as each of its `count` inputs. Checking the toast here makes a
 * failed export show up as such, not as a wrong frame later.
 */
const exported = async (job: ExportJob, input: string, count = 1) => {
  const { file, toast } = await runJob(job, Array<string>(count).fill(input));
  expect(toast).toBe(SAVED);
  return file;
};

/** Each function returns a file that begins with the range. */
const tools: Record<string, (input: string, range: TimeRange) => Promise<string>> = {
  trim: (input, range) => exported(trimJob(range), input),
  crop: (input, range) => exported(cropJob(range, { x: 0, y: 0, width: 1, height: 1 }), input),
  gif: (input, range) => exported(gifJob(range, 64, 0.1), input),
  originality: (input, range) =>
    exported(originalJob({ ...range, speed: 1, effects: new Set() }), input),
  // Puts the range in front of the original, so the result is longer than the range.
  highlight: (input, { startTime, length }) =>
    exported(
      prependJob({
        previewStartTime: startTime,
        previewEndTime: startTime + length,
        keepOriginalPreview: true,
        transitionType: 'none',
      }),
      input,
    ),
  // Joins the range with itself, to cover a still end in the middle of the result too. The job
  // matches clips with inputs by index, hence two inputs.
  splice(input, { startTime, length }) {
    const edits = { trimStart: startTime, trimEnd: startTime + length };
    const clips = [1, 2].map(() => ({ ...createSpliceVideoItem(input), ...edits }));
    return exported(spliceJob(clips), input, 2);
  },
  // Calls `splitVideo` directly instead of going through `exported`, so no toast is checked here.
  async storyboard(inputPath, { startTime, length }) {
    const segments = [{ startTime, endTime: startTime + length }];
    const [segment] = await splitVideo({ inputPath, outputDir: cacheDir, segments });
    return segment!.outputPath;
  },
};

/** Returns the number of the visible frame. */
async function shownAt(path: string, seconds: number): Promise<number> {
  // Shrinks the centre of the picture to 2x2 pixels. In yuv420p the luma plane comes first, so the
  // first byte is the brightness of the centre.
  const look = ['-frames:v', '1', '-vf', 'crop=8:8,scale=2:2', '-pix_fmt', 'yuv420p'];
  const [luma = 0] = await decoded(path, ['-ss', `${seconds}`, ...look, '-f', 'rawvideo']);
  // Frame n is drawn with a luma of 16 + 5n: 136 gives (136 - 16) / 5 = 24. Rounding absorbs
  // coding errors of up to 2 levels. If nothing was decoded, the luma of 0 gives -3, which matches
  // no frame.
  return Math.round((luma - 16) / 5);
}

/**
 * The clip has 10 frames a second. The gap case starts at 0.8 s, where frame 6 from 0.6 s is still
 * visible, and its last look is at 0.8 + 2.9 = 3.7 s, which is frame 37. Its beep at 0.2 s is at 1
 * s in the source. The tail case starts at 3 s, after the last frame, number 24 at 2.4 s, so it
 * shows that one throughout.
 */
const cases = Object.keys(tools).flatMap((tool) => [
  { tool, recording: 'gap' as const, startTime: 800, length: 3000, shown: [6, 37], beep: 0.2 },
  { tool, recording: 'tail' as const, startTime: 3000, length: 900, shown: [24, 24] },
]);

test.each(cases)(
  '$tool of $recording shows what a player shows, in step with the sound',
  async ({ tool, recording, startTime, length, shown, beep }) => {
    const file = await tools[tool]!(recordings[recording], { startTime, length });
    // The last frame starts 0.1 s before the end.
    const times = [0, length / 1000 - 0.1];
    expect(await Promise.all(times.map((time) => shownAt(file, time)))).toEqual(shown);
    // The tail cases expect no beep, and a GIF has no sound.
    if (beep && tool !== 'gif') expect(await beepTime(file)).toBeCloseTo(beep, 1);
    // Highlight and splice return more than the range, so their duration differs from its length.
    if (!/highlight|splice/.test(tool))
      expect((await describeInput(file)).duration).toBeCloseTo(length / 1000, 1);
  },
);

test('a GIF with few frames a second still holds the very last one', async () => {
  // The range starts at 3 s, after the last frame of the recording at 2.4 s, so the GIF has to
  // hold a frame from before its own start.
  const slow = gifJob({ startTime: 3000, length: 900 }, 64, 0.25);
  expect(await shownAt(await exported(slow, recordings.tail), 0)).toBe(24);
});
