// @vitest-environment node
import '@/media/testing/phone';
import { beforeAll, expect, test } from 'vitest';
import { decoded, makeClip, probed, remake } from '@/media/testing/clips';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { coloursAt, drawPicture } from '../common/testing/pictures';
import { calculateResolution, lengthOf, slideshowJob } from './slideshowJob';

/**
 * The job takes this size as it is. The minimum side of 176 is applied in calculateResolution
 * alone, so the tests can use small, quick frames.
 */
const size = { width: 64, height: 48 };
const saved = `${SAVED}，动图只保留第一帧`;
let pictures: string[];

// The order matters to the tests below, which pair the pictures with durations by index and
// replace the first one by position.
beforeAll(async () => {
  pictures = await Promise.all([
    drawPicture('wide.jpg', 'color=red:s=64x30'),
    drawPicture('tall.png', 'color=lime:s=30x64'),
    drawPicture('moving.gif', 'color=blue:s=16x16', 3),
  ]);
});

const fade = (duration: number) => ({ filter: 'fade', duration });

// In the second case the middle picture has two transitions, so each gets at most 0.25 s and the
// length is 4.5 - 2 * 0.25 = 4. In the third the last picture limits the overlap to 0.5 s instead
// of 0.6, which gives 4.5 - 2 * 0.5 = 3.5.
test.each([
  [[0.5, 0.5, 0.5], undefined, 1.5],
  [[2, 0.5, 2], fade(0.5), 4],
  [[2, 2, 0.5], fade(0.6), 3.5],
])(
  'pictures of %j s with the transition %j last %d s, and all are visible',
  async (durations, transition, length) => {
    const timing = { durations, transition };
    const { file, toast } = await runJob(slideshowJob({ ...timing, size }), pictures, IMAGE);
    expect([toast, lengthOf(timing)]).toEqual([saved, length]);
    // One decimal of precision accepts a difference below 0.05 s.
    expect(await probed(file)).toEqual({
      size: '64x48',
      sound: false,
      duration: expect.closeTo(length, 1),
    });
    // Order and additional entries don't matter, so blends during a fade cannot fail the test, but
    // a picture that never shows does.
    expect(await coloursAt(file, 0.5, 0.5)).toEqual(
      expect.arrayContaining(['red', 'lime', 'blue']),
    );
  },
);

test.each(['green.png', 'green.jpg'])(
  '%s keeps its colour in a player of HD video',
  async (name) => {
    const green = await drawPicture(name, 'color=0x28A050:s=64x48');
    const { file } = await runJob(slideshowJob({ durations: [0.5], size }), green, IMAGE);
    // Forces the HD matrix when decoding, whatever the small frame size would suggest. Pictures
    // converted with another matrix would come out as a different green.
    const asPlayed = 'scale=in_color_matrix=bt709,format=rgb24';
    const pixels = await decoded(file, ['-vf', asPlayed, '-frames:v', '1', '-f', 'rawvideo']);
    // Compares the red, green and blue of the first pixel. The margin leaves room for rounding and
    // lossy coding.
    for (const [channel, value] of [0x28, 0xa0, 0x50].entries()) {
      expect(Math.abs(pixels[channel]! - value)).toBeLessThan(6);
    }
  },
);

test('music shorter than the slideshow does not shorten the video', async () => {
  const tune = await remake(await makeClip('tune.mp4', { size: '32x16' }), '歌.mp3', []);
  // Uses one second of the sound, from 0.5 to 1.5.
  const music = { range: { startTime: 0.5, endTime: 1.5 }, volume: 50 };
  // The middle picture allows the full overlap of 0.5 s, so the video lasts 4 - 2 * 0.5 = 3 s.
  const job = slideshowJob({ durations: [1, 1, 2], transition: fade(0.5), size, music });
  const long = await drawPicture('long.gif', 'color=red:s=16x16:r=2', 20);
  // The music has to come last: the job reads it at the index equal to the number of durations,
  // here 3. The encoded URI also covers a file name outside ASCII.
  const inputs = [long, ...pictures.slice(1), `file://${encodeURI(tune)}`];
  const { file, toast } = await runJob(job, inputs, IMAGE);
  expect(toast).toBe(saved);
  expect((await probed(file)).duration).toBeCloseTo(3, 1);
  // Extracts the sound to measure it by itself, as the file's duration is that of the longer
  // video.
  expect((await probed(await remake(file, 'sound.wav', []))).duration).toBeCloseTo(1, 0);
});

// An odd width of 405 is raised to 406, and 853 to 854. The narrow picture would be 14 wide and
// gets 176. A ratio of 10 lowers the height to 3840 / 10 = 384, while a ratio of 10000 would leave
// less than one pixel and is raised to 176.
test.each([
  [9 / 16, 720, '406x720'],
  [16 / 9, 480, '854x480'],
  [40 / 3000, 1080, '176x1080'],
  [10, 1080, '3840x384'],
  [10_000, 1080, '3840x176'],
])('the aspect ratio %d with a height of %d gives a video of %s', (ratio, wanted, size) => {
  const { width, height } = calculateResolution(ratio, wanted);
  expect(`${width}x${height}`).toBe(size);
});
