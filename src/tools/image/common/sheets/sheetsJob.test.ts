// @vitest-environment node
import '@/media/testing/phone';

import { copyFileSync } from 'node:fs';
import { basename } from 'node:path';
import { expect, test } from 'vitest';
import { decoded, makePicture, probed, remake } from '@/media/testing/clips';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { colourOf, drawGreenInP3, GREEN_IN_P3 } from '../testing/pictures';
import { cutSheets } from './cutSheets';
import { whole } from './sheet';
import { sheetsJob } from './sheetsJob';

/**
 * Both sides are odd, so rounding a crop or a position to even numbers would shift the results.
 */
const size = { width: 61, height: 31 };
const base = await makePicture('base.png', '64x32');
/**
 * The alpha channel is added before `geq` fills every pixel, so `a=0` can produce a fully
 * transparent picture.
 */
const filled = (name: string, color: string) =>
  remake(base, name, ['-vf', `format=rgba,scale=61:31,geq=${color}`]);
const red = await filled('red.png', 'r=255:g=0:b=0:a=255');
const blue = await filled('blue.png', 'r=0:g=0:b=255:a=255');
const clear = await filled('clear.png', 'r=0:g=0:b=0:a=0');

/** Returns the bright channels of a pixel, e.g. "rgb" for white. */
async function colorAt(file: string, x: number, y: number): Promise<string> {
  // The 1x1 crop yields three bytes, one for each channel. The threshold of 160 leaves room for
  // the losses of JPEG.
  const pixel = await decoded(file, ['-vf', `format=rgb24,crop=1:1:${x}:${y}`, '-f', 'rawvideo']);
  return [...'rgb'].filter((_, channel) => pixel[channel]! > 160).join('');
}

test('draws layers in order, on a white background', async () => {
  const at = (picture: number, x: number) => ({
    picture,
    source: whole(size),
    target: { x, y: 0, width: 30, height: 20 },
  });
  // Blue covers x 15 to 44 and red, drawn after it, x 0 to 29. At x = 22 both overlap and red must
  // win, at 38 only blue remains, and at 65 the transparent picture must show white. The point at
  // y = 32 lies below all layers, which end at 20.
  const sheet = { width: 81, height: 41, layers: [at(1, 15), at(0, 0), at(2, 50)] };
  const { file, toast } = await runJob(sheetsJob('collage', [sheet]), [red, blue, clear], IMAGE);
  expect([toast, (await probed(file)).size]).toEqual([SAVED, '81x41']);
  const points = [
    [22, 10],
    [38, 10],
    [65, 10],
    [22, 32],
  ] as const;
  const colors = await Promise.all(points.map(([x, y]) => colorAt(file, x, y)));
  expect(colors).toEqual(['r', 'b', 'rgb', 'rgb']);
});

// The file stores 0, 160, 80. The expected blue is 70 with a tolerance of 5, so an unconverted 80
// fails.
test('converts the colours of a Display P3 photo', async () => {
  const cut = { columns: 1, rows: 1, ratio: { width: 1, height: 1 }, slide: 0 };
  const sheets = cutSheets({ width: 64, height: 48 }, cut);
  const { file } = await runJob(sheetsJob('cover', sheets), await drawGreenInP3('p3.jpg'), IMAGE);
  expect(await colourOf(file)).toEqual(GREEN_IN_P3);
});

test('saves covers in order, each with its border and number', async () => {
  const cut = { columns: 2, rows: 1, ratio: { width: 1, height: 1 }, slide: 0.5 };
  const sheets = cutSheets(size, { ...cut, border: 48, isNumbered: true });
  // The first badge is transparent and lets the red picture show through, while the second is
  // blue, which reveals swapped badges or files.
  const job = sheetsJob('cover', sheets, async (index, path) =>
    copyFileSync(index ? blue : clear, path),
  );
  // `loop=1:1` repeats the only frame once, so the GIF counts as animated and the message mentions
  // the first frame.
  const animated = await remake(red, 'red.gif', ['-vf', 'loop=1:1']);
  const { files, toast } = await runJob(job, animated, IMAGE);
  expect(toast).toBe('success: 已保存 2 张图片到相册，动图只保留第一帧');
  expect(files.map((file) => basename(file).replace(/\d{13}/, 'T'))).toEqual([
    'cover_T_1.jpg',
    'cover_T_2.jpg',
  ]);
  expect(await Promise.all(files.map((file) => colorAt(file, 15, 20)))).toEqual(['r', 'b']);
  expect(await colorAt(files[0]!, 1, 15)).toBe('rgb');
});

test.each([
  [0, 0],
  [1, 302],
])('cuts a photo into nine adjacent pieces without scaling, slide %i', (slide, left) => {
  // Three squares of 233 take up 699 pixels, which leaves 302 of 1001 across and 1 of 700 down.
  // Slide 1 therefore moves the pieces by 302 and 1.
  const cut = { columns: 3, rows: 3, ratio: { width: 1, height: 1 }, slide };
  const pieces = cutSheets({ width: 1001, height: 700 }, cut).map(({ layers }) => layers[0]!);
  expect(pieces.map(({ source }) => source)).toEqual(
    [0, 233, 466].flatMap((y) =>
      [0, 233, 466].map((x) => ({ x: left + x, y: y + slide, width: 233, height: 233 })),
    ),
  );
  expect(pieces[8]!.target).toEqual(whole({ width: 233, height: 233 }));
});
