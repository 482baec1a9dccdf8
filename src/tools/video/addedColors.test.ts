// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { adjustVideoCanvas } from '@/media';
import { decoded, makeClip } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { recordingsOf } from '@/media/testing/recordings';
import { noSize } from '@/tools/common/geometry';
import { LAYOUT_CONFIGS } from '@/tools/common/layouts/layouts';
import { runJob } from '@/tools/common/testing/runJob';
import { drawGreenInP3, GREEN_IN_P3 } from '@/tools/image/common/testing/pictures';
import { borderJob } from '@/tools/video/border/borderJob';
import { canvasJob } from '@/tools/video/canvas/canvasJob';
import { gridJob } from '@/tools/video/grid/gridJob';
import { DEFAULT_CONFIGS } from '@/tools/video/watermark/configs';
import { imageWatermarkJob } from '@/tools/video/watermark/watermarkJob';

/**
 * A neutral grey, so a corner that shows the video instead of the photo cannot pass for green.
 */
const video = await makeClip('grey.mp4', { picture: 'color=c=0x404040:r=10', size: '16x16' });
const photo = await drawGreenInP3('p3.jpg');

const plain = { rotation: 0, flipHorizontal: false, flipVertical: false };
/**
 * The items are in the order of the job's inputs, so the photo comes before the video here and in
 * the call below.
 */
const collage = {
  items: [
    { ...plain, type: 'image' as const },
    { ...plain, type: 'video' as const },
  ],
  layout: LAYOUT_CONFIGS.find(({ id }) => id === 'vertical-2')!,
  ratio: { width: 1, height: 1 },
  border: { outerWidth: 0, innerWidth: 0 },
  canvasSize: { width: 16, height: 16 },
};
/**
 * Placed in the corner that is sampled, and fully opaque so that no grey mixes into the measured
 * colour.
 */
const mark = { ...DEFAULT_CONFIGS.image, customX: 0, customY: 0, opacity: 100, scale: 8 };

/**
 * Each entry makes a video containing the photo and returns its path. They are functions, so the
 * work is done inside the test that needs it.
 */
const places: Record<string, () => Promise<string>> = {
  watermark: async () =>
    (await runJob(imageWatermarkJob(mark, Promise.resolve(noSize)), [video, photo])).file,
  'cell of a grid': async () => (await runJob(gridJob(collage), [photo, video])).file,
  async 'canvas behind a video'() {
    const outputPath = `${cacheDir}/canvas.mp4`;
    // The video of 16 pixels starts at 48 on a canvas of 64, so it fills the bottom right corner
    // and leaves the top left to the photo.
    await adjustVideoCanvas({
      inputPath: video,
      outputPath,
      canvasWidth: 64,
      canvasHeight: 64,
      padX: 48,
      padY: 48,
      videoWidth: 16,
      videoHeight: 16,
      backgroundType: 'image',
      backgroundImage: photo,
    });
    return outputPath;
  },
};

/**
 * Averages the top left 4 by 4 pixels of the first frame into a single pixel, which gives three
 * numbers. Whatever is tested has to cover that corner.
 */
const cornerOf = async (file: string) => {
  const corner = ['-frames:v', '1', '-vf', 'crop=4:4:0:0,scale=1:1', '-pix_fmt', 'rgb24'];
  // Copies the bytes into a plain array, so that they compare equal to an array of numbers.
  return [...(await decoded(file, [...corner, '-f', 'rawvideo']))];
};

test.each(Object.keys(places))('a Display P3 photo keeps its colours as a %s', async (place) => {
  expect(await cornerOf(await places[place]!())).toEqual(GREEN_IN_P3);
});

test.each([
  ['border', borderJob({ type: 'solid', width: 10, color: '#479EF1' })],
  [
    'canvas',
    canvasJob({
      canvasSize: { width: 300, height: 100 },
      blurValue: 0,
      backgroundColor: '#479EF1',
    }),
  ],
])('a %s around an HDR video has the chosen colour', async (_, job) => {
  // The clip is passed on as a promise and awaited later.
  const clip = makeClip('a.mp4', { size: '96x54', duration: 1 });
  const { file } = await runJob(job, await recordingsOf(clip)('hdr.mp4'));
  // A precision of -1 accepts a difference below 5 per channel.
  expect(await cornerOf(file)).toEqual([0x47, 0x9e, 0xf1].map((v) => expect.closeTo(v, -1)));
});
