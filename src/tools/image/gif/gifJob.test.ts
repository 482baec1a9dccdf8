// @vitest-environment node
import '@/media/testing/phone';
import { rmSync, truncateSync } from 'node:fs';
import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import {
  colourOf,
  coloursAt,
  drawGreenInP3,
  drawPicture,
  GREEN_IN_P3,
} from '../common/testing/pictures';
import { gifJob } from './gifJob';

// Mixes formats, shapes, a transparent picture and an animated one, since all of them must end up
// as frames of one size.
test('makes one frame each of pictures with different sizes and formats', async () => {
  const pictures = await Promise.all([
    drawPicture('wide.jpg', 'color=red:s=64x30'),
    drawPicture('tall.jpg', 'color=lime:s=30x64,format=yuvj444p'),
    drawPicture('clear.png', 'color=black@0:s=32x32,format=rgba'),
    drawPicture('picture.webp', 'color=blue:s=48x16'),
    drawPicture('moving.gif', 'color=yellow:s=16x16', 3),
  ]);
  // The height is 240 × 30 / 64 = 112.5, which rounds to 113.
  const job = gifJob({ width: 240, firstSize: { width: 64, height: 30 }, frameInterval: 0.3 });
  const { file, toast } = await runJob(job, pictures, IMAGE);
  expect((await probed(file)).size).toBe('240x113');
  // The animated input adds a note to the usual message, because it contributes a single frame.
  expect(toast).toBe(`${SAVED}，动图只保留第一帧`);
  // Samples the centre of each frame. The order is that of the inputs, and the fully transparent
  // black picture appears white.
  expect(await coloursAt(file, 0.5, 0.5)).toEqual(['red', 'lime', 'white', 'blue', 'yellow']);
});

// The first case keeps its ratio: 240 × 48 / 64 = 180. In the second, 240 × 900 / 2 = 108,000
// exceeds the height limit of 16,000, so the width shrinks to 16,000 × 2 / 900 ≈ 35.6, rounded to
// 36.
test.each([
  [{ width: 64, height: 48 }, '240x180'],
  [{ width: 2, height: 900 }, '36x16000'],
])(
  'a first picture of %j gives a GIF of %s, also with extreme sizes and Display P3',
  async (firstSize, expected) => {
    // The strip measures 161 × 1. Keeping that ratio in a GIF 36 pixels wide, it would be only
    // about 0.22 pixels high.
    const pictures = await Promise.all([
      drawGreenInP3('photo.jpg'),
      drawPicture('strip.png', 'color=red:s=322x2,scale=161:1'),
      drawPicture('long.png', 'color=lime:s=2x900'),
    ]);
    const job = gifJob({ width: 240, firstSize, frameInterval: 0.3 });
    const { file, toast } = await runJob(job, pictures, IMAGE);
    expect([toast, (await probed(file)).size]).toEqual([SAVED, expected]);
    expect(await colourOf(file)).toEqual(GREEN_IN_P3);
  },
);

// Truncation leaves the beginning of the file in place, so the picture looks present but can't be
// decoded in full.
test.each([
  ['incomplete', (path: string) => truncateSync(path, 9000)],
  ['deleted', rmSync],
])('tells which picture is %s', async (_, spoil) => {
  const pictures = await Promise.all(
    ['whole.jpg', 'spoilt.jpg'].map((name) => drawPicture(name, 'testsrc2=s=640x480')),
  );
  // Damages the second picture after both were drawn, so the message has to name the right one.
  spoil(pictures[1]!);
  const job = gifJob({ width: 240, firstSize: { width: 640, height: 480 }, frameInterval: 0.3 });
  const { files, toast } = await runJob(job, pictures, IMAGE);
  // Nothing is saved, and the message counts from 1: index 1 is picture 2.
  expect([files, toast]).toEqual([[], 'error: 无法处理第 2 张图片']);
});
