// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync, writeFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import { runJob, SAVED } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { coloursAt, drawPicture, HALF_CLEAR, HALF_CLEAR_PALETTE } from '../common/testing/pictures';
import { cropJob } from './cropJob';

/**
 * A blue picture whose top left quarter is red, so that the red tells where a transform has moved
 * that corner.
 */
const redCorner = 'color=blue:s=64x48,drawbox=0:0:32:24:red:fill';
const asItIs = { rotation: 0, flipH: false, flipV: false };

// The last column is the point where red must end up. Turning by 90 degrees moves the corner to
// the top right, and `flipV` from there to the bottom right. Turning by 270 moves it to the bottom
// left, and `flipH` to the bottom right.
test.each([
  ['photo.jpg', { rotation: 90 }, [0.8, 0.2]],
  ['photo.jpg', { rotation: 90, flipV: true }, [0.8, 0.8]],
  ['moving.gif', { rotation: 270, flipH: true }, [0.8, 0.8]],
] as const)('%s with %j is cut to the very pixel', async (name, transform, [x, y]) => {
  const source = await drawPicture(name, redCorner, name.endsWith('gif') ? 3 : 1);
  // The turned picture measures 48 × 64, so the box fits into it. Its odd numbers make the job ask
  // for an exact crop.
  const job = cropJob({ x: 1, y: 1, width: 45, height: 61 }, { ...asItIs, ...transform });
  const { file, toast } = await runJob(job, source, IMAGE);
  expect([toast, (await probed(file)).size]).toEqual([expect.stringContaining(SAVED), '45x61']);
  expect(await coloursAt(file, x, y)).toEqual(['red']);
});

// The extension follows from the pixels and not from the input's format, so a transparent WebP or
// GIF becomes a PNG.
test.each([
  ['clear.png', HALF_CLEAR, 'png', 'clear'],
  ['palette.png', HALF_CLEAR_PALETTE, 'png', 'clear'],
  ['clear.webp', HALF_CLEAR, 'png', 'clear'],
  ['clear.gif', HALF_CLEAR_PALETTE, 'png', 'clear'],
  // Like a screenshot, which has an alpha channel for nothing.
  ['opaque.png', 'color=white:s=640x480,format=rgba', 'jpg', 'white'],
])('%s is saved as it looks', async (name, source, extension, colour) => {
  const job = cropJob({ x: 0, y: 0, width: 16, height: 32 }, { ...asItIs, rotation: 90 });
  const { file } = await runJob(job, await drawPicture(name, source), IMAGE);
  expect([file.split('.').pop(), await coloursAt(file, 0.5, 0.8)]).toEqual([extension, [colour]]);
});

const DAMAGED = 'error: 源图片已损坏，请检查导出的内容';
const UNREADABLE = 'error: 无法处理图片文件';

// The third column is the share of bytes that is kept.
test.each([
  ['photo.jpg', 1, 0.4, UNREADABLE],
  ['photo.png', 1, 0.4, UNREADABLE],
  ['photo.webp', 1, 0.4, UNREADABLE],
  ['photo.bmp', 1, 0.4, UNREADABLE],
  ['photo.tiff', 1, 0.4, UNREADABLE],
  ['photo.gif', 1, 0.4, UNREADABLE],
  ['moving.gif', 4, 0.1, UNREADABLE],
  ['moving.gif', 4, 0.7, DAMAGED],
  // Without its end mark only.
  ['moving.gif', 4, 1 - 1e-7, `${SAVED}，动图只保留第一帧`],
  ['moving.apng', 4, 0.7, DAMAGED],
])('%s of %i frames, cut off at %d of its length', async (name, frames, share, expected) => {
  const picture = await drawPicture(name, 'testsrc2=s=640x480:r=2,noise=alls=20', frames);
  const bytes = readFileSync(picture);
  // `subarray` drops the fraction of its end, so 1 - 1e-7 removes a single byte here: 499999.95 of
  // 500000 becomes 499999.
  writeFileSync(picture, bytes.subarray(0, bytes.length * share));
  const job = cropJob({ x: 0, y: 0, width: 64, height: 48 }, asItIs);
  const { files, toast } = await runJob(job, picture, IMAGE);
  // An unreadable picture must leave no file behind, while a damaged one still yields a file along
  // with the error.
  expect([files.length, toast]).toEqual([expected === UNREADABLE ? 0 : 1, expected]);
});
