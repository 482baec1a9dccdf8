// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { decoded, probed, remake } from '@/media/testing/clips';
import { resolutionFor } from '@/tools/common/gif/resolutions';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { turnUpright } from '../../../../phone/host/album/turnUpright.ts';
import { calculateFrameCount, gifJob } from './gifJob';

const clip = makeFadingClip('a.mp4', { size: '192x108' });

// The upright picture is 108 wide and 192 high, so a width of 240 gives 240 × 192 / 108 ≈ 427,
// which is raised to the even 428.
test('converts the selected range of a portrait video, with an even height', async () => {
  const upright = turnUpright(await remake(await clip, 'upright.mp4', ['-c', 'copy']));
  const { file } = await runJob(gifJob({ startTime: 1400, length: 1000 }, 240, 0.2), upright);
  expect(await probed(file)).toMatchObject({ size: '240x428', duration: expect.closeTo(1, 1) });
  expect(await leftAndRight(file)).toEqual([4, 4]);
});

// The rows cover the rounding: 40 ms is 0.4 frames but yields 1, 1120 ms is 11.2 and yields 11,
// and an interval of 0.15 s means 7 frames per second.
test.each([
  [40, 0.1],
  [1120, 0.1],
  [1000, 0.15],
])(
  '%i ms with a frame every %f s have as many frames as the panel says',
  async (length, interval) => {
    const { file } = await runJob(gifJob({ startTime: 0, length }, 64, interval), await clip);
    // Scaled to one grey pixel, each frame becomes one byte, so the length of the output is the
    // number of frames. Passthrough keeps FFmpeg from repeating or dropping any.
    const look = ['-vf', 'scale=1:1,format=gray', '-fps_mode', 'passthrough', '-f', 'rawvideo'];
    const frames = await decoded(file, look);
    expect(frames.length).toBe(calculateFrameCount(length, interval));
  },
);

test.each([
  [1920, 1280],
  [1080, 960],
  [160, 240],
])('a video of %i pixels starts with a GIF of %i', (videoWidth, width) => {
  expect(resolutionFor(videoWidth)).toMatchObject({ width });
});

test('computes the palette of a long range in a separate run', async () => {
  // The estimate depends on the requested range, so a short clip also tests this branch.
  const { file } = await runJob(
    gifJob({ startTime: 1500, length: 3_600_000 }, 240, 0.1),
    await clip,
  );
  // The range asks for an hour, but only about 1.5 s of the clip remain after its start.
  expect(await probed(file)).toMatchObject({ size: '240x136', duration: expect.closeTo(1.5, 0.5) });
  expect(await leftAndRight(file)).toEqual([0, 5]);
});
