// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { makePicture, probed, remake } from '@/media/testing/clips';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { compressJob } from './compressJob';
import { COMPRESSION_QUALITIES, calculateEstimatedSize } from './qualities';

// For the first level, the scale is 1080 / 4000 = 0.27, so the estimate is 5,000,000 * 0.27² *
// 0.3^1.5 = 59,893. The last level keeps the size and only applies 0.95^1.5.
test('estimated sizes of a 5 MB photo', () => {
  const size = { width: 4000, height: 3000 };
  expect(
    COMPRESSION_QUALITIES.map((level) => calculateEstimatedSize(5_000_000, level, size)),
  ).toEqual([59_893, 407_293, 1_199_435, 3_611_111, 4_629_727]);
});

// The limit is 1080. A ratio of exactly 3 still counts as a photo, so 4320 shrinks to 1080. 6500
// is more than 3 * 2160, so the shorter side is limited instead, which halves the picture. For
// 70000 the limit of JPEG applies: 65500 / 70000 * 40 rounds to 37.
test.each([
  ['1440x4320', '360x1080'],
  ['2160x6500', '1080x3250'],
  ['40x70000', '37x65500'],
  ['64x48', '64x48'],
])('scales a picture of %s to %s', async (before, after) => {
  const source = await makePicture('picture.png', before);
  const job = compressJob(COMPRESSION_QUALITIES[0]!, '.png');
  const { file, toast } = await runJob(job, source, IMAGE);
  expect([toast, (await probed(file)).size]).toEqual([SAVED, after]);
});

test.each([
  ['coarse.jpg', ['-q:v', '20'], '.jpg'],
  ['drawing.png', ['-vf', 'format=monob'], '.png'],
])('saves %s unchanged, because compressing would enlarge it', async (name, options, extension) => {
  const source = await remake(await makePicture('fine.png'), name, options);
  // The last level never scales for its own limit, so the job compares file sizes and can fall
  // back to the source.
  const job = compressJob(COMPRESSION_QUALITIES[4]!, extension);
  const { file, toast } = await runJob(job, source, IMAGE);
  expect([toast, file.endsWith(extension)]).toEqual([SAVED, true]);
  expect(readFileSync(file)).toEqual(readFileSync(source));
});

test.each([
  ['2', `${SAVED}，动图只保留第一帧`],
  ['1', SAVED],
])('a compressed GIF with %s frames shows "%s"', async (frames, expected) => {
  // The filter repeats the frame once, and `-frames:v` then keeps either both frames or just one.
  const loop = ['-vf', 'loop=1:1', '-frames:v', frames];
  const gif = await remake(await makePicture('frame.png'), `frames_${frames}.gif`, loop);
  const { toast, file } = await runJob(compressJob(COMPRESSION_QUALITIES[0]!, '.gif'), gif, IMAGE);
  expect([toast, file.endsWith('.jpg')]).toEqual([expected, true]);
});
