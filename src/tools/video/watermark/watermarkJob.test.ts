// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { describeInput } from '@/media';
import { decoded, makeClip, makePicture, probed, remake } from '@/media/testing/clips';
import { colorAt, recordingsOf } from '@/media/testing/recordings';
import { noSize } from '@/tools/common/geometry';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { withoutMissingGlyphs } from '../common/typedText';
import { DEFAULT_CONFIGS } from './configs';
import { imageWatermarkJob, textWatermarkJob } from './watermarkJob';

/**
 * Side of the square test clip in pixels. The bounds and pixel indexes below rest on it, as does
 * every font size: 180 is drawn 30 pixels high here.
 */
const SIDE = 120;
/**
 * A promise that the tests share and await. Its grey, 0x40, is the 64 that `boundsOfMark` compares
 * against.
 */
const grey = makeClip('grey.mp4', { picture: 'color=c=0x404040:r=10', size: `${SIDE}x${SIDE}` });

/**
 * One byte per pixel, row after row without padding, so the pixel at x, y has the index y * SIDE +
 * x.
 */
const frameAt = (path: string, seconds: number) =>
  decoded(path, ['-ss', `${seconds}`, '-frames:v', '1', '-pix_fmt', 'gray', '-f', 'rawvideo']);

/**
 * Returns the left, top, right and bottom edge of everything that differs from the grey background.
 */
async function boundsOfMark(path: string, seconds = 0): Promise<number[]> {
  // Values from 24 to 104 count as background, which absorbs compression noise; a mark has to be
  // clearly brighter or darker to be found.
  const marked = [...(await frameAt(path, seconds))].flatMap((value, index) =>
    Math.abs(value - 64) > 40 ? [index] : [],
  );
  // Index 2450, for example, is x = 50 and y = 20, since 20 rows take 2400 bytes.
  const [xs, ys] = [marked.map((i) => i % SIDE), marked.map((i) => Math.floor(i / SIDE))];
  // The added 1 makes right and bottom exclusive, so right - left is the width. A frame without a
  // mark gives infinite edges, which match no expected bounds.
  return [Math.min(...xs), Math.min(...ys), Math.max(...xs) + 1, Math.max(...ys) + 1];
}

/**
 * A precision of -0.7 allows a difference of 10^0.7 / 2, about 2.5 pixels.
 */
const near = (values: number[]) => values.map((value) => expect.closeTo(value, -0.7));

// Unrotated, the mark is 54x18 and starts at 0.3 * 120 = 36, so its centre is (63, 45). A quarter
// turn about that point swaps the sides to about 18x54, from 18 to 72 vertically. At place 1 it
// would start outside the frame, so it is expected flush with the bottom right corner.
test.each([
  ['photo.jpg', 90, 0.3, [52, 18, 70, 72]],
  ['one frame.gif', 0, 0.3, [36, 36, 90, 54]],
  ['beyond the edge.png', 90, 1, [102, 66, 120, 120]],
])(
  'shows %s rotated by %i° completely, around its centre, until the end',
  async (name, rotation, place, bounds) => {
    // Filling the picture with white makes its whole area differ from the grey, so the bounds are
    // those of the picture and not of a drawing in it.
    const white = ['-vf', 'drawbox=c=white:t=fill', '-frames:v', '1'];
    const picture = await remake(await makePicture('logo.png', '90x30'), name, white);
    const mark = { ...DEFAULT_CONFIGS.image, customX: place, customY: place, scale: 3, rotation };
    const { file } = await runJob(imageWatermarkJob(mark, Promise.resolve(noSize)), [
      await grey,
      picture,
    ]);
    expect(await probed(file)).toMatchObject({ duration: expect.closeTo(2, 0.6), sound: true });
    // The clip lasts 2 seconds, so 1.8 shows whether a picture of a single frame is still there
    // near the end.
    expect(await boundsOfMark(file, 1.8)).toEqual(near(bounds));
    expect((await describeInput(file)).picture?.pixelFormat).toBe('yuv420p');
  },
);

/**
 * Four frames of a quarter second with the brightness 0, 85, 170 and 255: the first two read as
 * "." and the last two as "#".
 */
const BRIGHTER = "fps=4,geq=lum='85*N':cb=128:cr=128";

// Each sign is the shade at 0.1, 0.9, 1.1 and 1.9 seconds. A round of 1 second gives ".#.#".
// Holding the last frame for 1 second makes a round of 1.75, so 1.1 is still bright and 1.9 is
// dark again. Four frames at 10 per second repeat every 0.4 seconds, so 0.9 falls on the second
// frame and 1.1 on the fourth.
test.for([
  ['gif', '.#.#'],
  ['gif', '.##.', '-final_delay', '100'],
  ['apng', '.#.#'],
  ['apng', '.##.', '-final_delay', '1'],
  // Too fast, so it plays at 10 frames per second.
  ['apng', '..##', '-vf', `${BRIGHTER},settb=1/100,setpts=N,fps=100`],
  ['webp', '.#.#'],
])(
  'an animated %s is repeated until the end, in its own time: %s',
  async ([format = '', expected, ...options], { skip }) => {
    // The options come last because FFmpeg takes the last `-vf`, which lets the fast case replace
    // this filter.
    const brighter = ['-vf', BRIGHTER, '-frames:v', '4', ...options];
    const picture = await remake(await grey, `${expected}.${format}`, [...brighter, '-f', format]);
    // Before version 9, FFmpeg reads no animated WebP.
    if (!(await describeInput(picture)).picture) skip();
    const mark = { ...DEFAULT_CONFIGS.image, customX: 0, customY: 0, scale: 7, opacity: 100 };
    const inputs = [await grey, picture];
    const { file } = await runJob(imageWatermarkJob(mark, Promise.resolve(noSize)), inputs);
    const times = [0.1, 0.9, 1.1, 1.9];
    // The first byte is the top left pixel, which the mark covers because it is placed at 0, 0.
    const shades = await Promise.all(times.map(async (time) => (await frameAt(file, time))[0]!));
    expect(shades.map((shade) => (shade > 127 ? '#' : '.')).join('')).toBe(expected);
  },
);

test('a text beyond the edge is moved into the picture', async () => {
  const corner = { customX: 1, customY: 1, opacity: 100 };
  const text = { ...DEFAULT_CONFIGS.text, ...corner, text: '■■', fontSize: 180 };
  const { file } = await runJob(textWatermarkJob('text', { ...DEFAULT_CONFIGS, text }), await grey);
  const [left = 0, top = 0, right = 0, bottom = 0] = await boundsOfMark(file);
  // Had part of the text stayed outside the frame, the visible size would be smaller than these
  // two whole squares.
  expect([right - left, bottom - top]).toEqual(near([54, 24]));
});

test('lines are one font size apart, whatever letters they have', async () => {
  // The video's height makes it a sixth.
  const text = { ...DEFAULT_CONFIGS.text, fontSize: 180, opacity: 100, customX: 0.2, customY: 0.1 };
  const heightOf = async (typed: string) => {
    const configs = { ...DEFAULT_CONFIGS, text: { ...text, text: typed } };
    const { file } = await runJob(textWatermarkJob('text', configs), await grey);
    const [, top = 0, , bottom = 0] = await boundsOfMark(file);
    return bottom - top;
  };
  // Three lines minus one leave two line distances. Both texts start and end with the same letter,
  // so its own height cancels out, while the g and Å between them must not widen the gap.
  const apart = (await heightOf('国\ngÅ\n国')) - (await heightOf('国'));
  expect(apart / 2).toBeCloseTo(30, -0.5);
});

test('the background of a text has round corners', async () => {
  const text = {
    ...{ ...DEFAULT_CONFIGS.text, text: '国国', fontSize: 180, customX: 0.2, customY: 0.2 },
    ...{ hasBackground: true, backgroundColor: '#FFFFFF', backgroundRadius: 5, opacity: 100 },
  };
  // The radius of 5 at 2 pixels per point becomes 10 pixels. A point 1 pixel in from both edges is
  // then about 12.7 from the arc's centre, so it lies outside the rounded corner.
  const { file } = await runJob(
    textWatermarkJob('text', { ...DEFAULT_CONFIGS, text }, 2),
    await grey,
  );
  const [left = 0, top = 0, right = 0, bottom = 0] = await boundsOfMark(file);
  const frame = await frameAt(file, 0);
  const isWhite = (x: number, y: number) => frame[Math.floor(y) * SIDE + Math.floor(x)]! > 150;
  const [across, down] = [(left + right) / 2, (top + bottom) / 2];
  // The middles of the edges must be white, or the dark corners below would prove nothing. As
  // right is exclusive, right - 2 is one pixel in from the last column.
  expect([isWhite(across, top + 1), isWhite(left + 1, down), isWhite(right - 2, down)]).toEqual([
    true,
    true,
    true,
  ]);
  expect([isWhite(left + 1, top + 1), isWhite(right - 2, bottom - 2)]).toEqual([false, false]);
});

test('a moving text fades out and in', async () => {
  const float = {
    ...DEFAULT_CONFIGS.float,
    text: '■',
    fontSize: 100,
    opacity: 100,
    speed: 10,
    fadeOpacity: true,
    fadeRange: 70,
  };
  const { file } = await runJob(
    textWatermarkJob('float', { ...DEFAULT_CONFIGS, float }),
    await grey,
  );
  // The maximum over the whole frame does not depend on where the text has moved, so it follows
  // the opacity alone.
  const brightest = async (seconds: number) => Math.max(...(await frameAt(file, seconds)));
  expect(await brightest(0.5)).toBeLessThan(160);
  expect(await brightest(1)).toBeGreaterThan(220);
});

// These characters have a meaning in FFmpeg's filter syntax or, like %{n}, in the text expansion
// of drawtext. Unescaped, they could break the filter.
test.each(['text', 'fullscreen'] as const)('the type %s accepts any character', async (type) => {
  const configs = {
    ...DEFAULT_CONFIGS,
    [type]: { ...DEFAULT_CONFIGS[type], text: `a'b":%{n}\\,[x];` },
  };
  expect((await runJob(textWatermarkJob(type, configs), await grey)).toast).toBe(SAVED);
});

test('white full-screen marks have no dark outlines', async () => {
  const light = await makeClip('light.mp4', { picture: 'color=c=0xC0C0C0:r=10', size: '120x120' });
  const fullscreen = { ...DEFAULT_CONFIGS.fullscreen, opacity: 100 };
  const job = textWatermarkJob('fullscreen', { ...DEFAULT_CONFIGS, fullscreen });
  // The background is 192 and white can only brighten it, so a pixel well below that would belong
  // to a dark edge.
  expect(Math.min(...(await frameAt((await runJob(job, light)).file, 0)))).toBeGreaterThan(180);
});

test.each(['text', 'image'] as const)('the type %s keeps its colour on HD video', async (type) => {
  const [color, corner] = ['#20A040', { customX: 0, customY: 0, opacity: 100 }];
  const green = makeClip('green.mp4', { picture: 'color=c=0x20A040:r=10', size: '16x16' });
  const hd = await recordingsOf(green)('hd colors.mp4');
  // Both watermarks cover this small picture completely.
  const text = { ...DEFAULT_CONFIGS.text, ...corner, text: '国国', fontSize: 720, color };
  // A box in the text's own colour fills the gaps between and around the strokes, so the sampled
  // colour does not depend on the letters.
  const boxed = { ...text, hasBackground: true, backgroundColor: color };
  const image = { ...DEFAULT_CONFIGS.image, ...corner, scale: 8 };
  const { file } = await (type === 'text'
    ? runJob(textWatermarkJob(type, { ...DEFAULT_CONFIGS, text: boxed }), hd)
    : runJob(imageWatermarkJob(image, Promise.resolve(noSize)), [
        hd,
        await remake(await green, 'green.png', ['-frames:v', '1']),
      ]));
  // Each channel may differ by less than 5. Mixing up the colour matrices of SD and HD video would
  // shift this green further.
  expect(await colorAt(file)).toEqual([0x20, 0xa0, 0x40].map((v) => expect.closeTo(v, -1)));
});

test('removes emoji and letters that the font lacks, but keeps symbols', () => {
  // Joiners, variation selectors and skin tones must go together with their emoji. # and 1 stay,
  // although Unicode counts them among the emoji characters.
  expect(withoutMissingGlyphs('©小明👨‍👩‍👧❤️🇨🇳 ★#1™👍🏽')).toBe('©小明 ★#1™');
  // The spaces around a removed word stay, hence three in a row after the a.
  expect(withoutMissingGlyphs('a مرحبا ไทย é e\u0301 Ωж한ガ𠮷、')).toBe('a   é é Ωж한ガ𠮷、');
  // Characters beyond 16 bits are judged one by one: of the first two, one goes and one stays. The
  // line break is kept too.
  expect(withoutMissingGlyphs('𠀀𬭳 ğą ₽€ ➜→\n')).toBe('𬭳  € →\n');
});
