// @vitest-environment node
import '@/media/testing/phone';
import { renameSync, writeFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { makePicture } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { recordToasts } from '@/tools/common/testing/runJob';
import { ImageTool } from './ImageTool';
import { writeGreenAvif } from './testing/pictures';

test.each([
  ['PNG', '64×48', () => makePicture('picture.png', '64x48')],
  ['AVIF', '16×16', async () => writeGreenAvif('picture.avif')],
])('opens a %s without an extension that only FFmpeg can measure', async (format, size, make) => {
  // Without an extension, the format can only come from the file's content. The content URI below
  // ends in the same name, 17.
  renameSync(await make(), `${cacheDir}/17`);
  const tool = new ImageTool('content://media/cache/17');
  await tool.open();
  expect(tool.source).toMatchObject({ format, resolution: size });
});

test('shows an error for a broken picture', async () => {
  const toasts = recordToasts();
  writeFileSync(`${cacheDir}/broken.jpg`, 'no picture');
  const tool = new ImageTool(`${cacheDir}/broken.jpg`);
  await tool.open();
  // `load` hands `noSize` to `setPicture`, which counts as loaded because it is an object, so the
  // spinner ends although there is no picture. The toast follows before `open` resolves, so it is
  // already recorded here.
  expect([tool.isLoaded, tool.hasPicture, toasts]).toEqual([true, false, ['error: 无法加载图片']]);
});
