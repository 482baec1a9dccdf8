// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import {
  makeColorClip,
  makeUnlikeClips,
  middleColors,
  watchJoined,
} from '@/tools/common/testing/unlikeClips';
import { createSpliceVideoItem, type SpliceVideoItem } from './clips';
import { spliceJob } from './spliceJob';

/**
 * Takes one tuple per clip: its path and the edits that override the defaults. The paths go to
 * `runJob` in the same order as the clips, because the job pairs clips with inputs by index.
 */
const splice = (...clips: [string, Partial<SpliceVideoItem>?][]) =>
  runJob(
    spliceJob(clips.map(([uri, edits]) => ({ ...createSpliceVideoItem(uri), ...edits }))),
    clips.map(([uri]) => uri),
  );

const [red, lime, blue] = await makeUnlikeClips();

test('joins different clips in order with their ranges, and keeps the sound in sync', async () => {
  // Repeats lime next to itself, which counts as one colour in the list expected below, and takes
  // red from 500 to 1000 ms.
  const { file, toast } = await splice(
    [lime],
    [red, { trimStart: 500, trimEnd: 1000 }],
    [lime],
    [lime],
    [blue],
  );
  expect(toast).toBe(SAVED);
  // The second argument of `closeTo` is a number of digits, not a tolerance: 0.7 digits allow a
  // difference of 10^-0.7 / 2, about 0.1 s.
  expect(await probed(file)).toEqual({
    size: '720x1280',
    sound: true,
    duration: expect.closeTo(2.35, 0.7),
  });
  // One digit allows the sound to be off by less than 0.05 s.
  expect(await watchJoined(file)).toEqual({
    colors: ['lime', 'red', 'lime', 'blue', 'white'],
    lag: expect.closeTo(0, 1),
  });
});

test('rotates a clip before flipping it, and can mute it', async () => {
  // The rotation moves the black quarter from left to right, and the vertical flip doesn't change
  // that.
  const fading = await makeFadingClip('fading.mp4', { size: '36x64', sound: false });
  // Half a turn swaps both left with right and top with bottom. The vertical flip then undoes the
  // second swap, so the result is a left-right mirror image.
  const edits = { trimEnd: 200, rotation: 180, mirrorDirection: 'vertical' } as const;
  const { file } = await splice([fading, edits], [blue, { muted: true }]);
  expect(await leftAndRight(file)).toEqual([10, 0]);
  // There is no lag to measure, since the first clip has no sound and the second is muted.
  expect((await watchJoined(file)).lag).toBeUndefined();
});

test('applies a filter by its intensity without shifting other colours', async () => {
  // Converts the picture to the BT.709 matrix and also tags it so. With a tag that didn't match,
  // the decoded colour would differ from the hex value that it's compared with.
  const drawn = 'scale=out_color_matrix=bt709,setparams=colorspace=bt709';
  // 0.1 s at 30 fps gives three frames per clip.
  const green = await makeColorClip('0x20a040', { size: '64x36', fps: 30, seconds: 0.1, drawn });
  const grey = (filterIntensity: number) => ({ filterId: 'bw_classic', filterIntensity });
  const { file } = await splice([green], [green, grey(1)], [green, grey(50)], [green, grey(100)]);
  const frames = await middleColors(file);
  // With three frames per clip, clip n covers frames 3n to 3n + 2, so 1, 4, 7 and 10 are the
  // middle ones, away from the joins.
  const [plain, faint, half, full] = [1, 4, 7, 10].map((frame) => frames[frame]!);
  // The largest difference in one channel, so that an error in one colour can't be averaged away.
  const distance = (a: number[], b: number[]) =>
    Math.max(...a.map((v, index) => Math.abs(v - b[index]!)));
  expect(distance(plain!, [0x20, 0xa0, 0x40])).toBeLessThan(6);
  expect(distance(faint!, plain!)).toBeLessThan(6);
  // At full intensity the three channels must be nearly equal, that is, grey.
  expect(distance(full!, Array(3).fill(full![0]))).toBeLessThan(4);
  // Half intensity must lie midway between plain and full: if the grey were 120, a red of 32 would
  // have to become 76.
  expect(
    distance(
      half!,
      plain!.map((value, index) => (value + full![index]!) / 2),
    ),
  ).toBeLessThan(6);
});

test('fails if a clip is unreadable', async () => {
  // The second path has the form of FFmpeg's concat protocol. One unreadable clip fails the whole
  // job, so nothing is saved although red is fine.
  const { toast, files } = await splice([red], ['concat:a|b']);
  expect([toast, files]).toEqual(['error: 无法处理视频文件', []]);
});
