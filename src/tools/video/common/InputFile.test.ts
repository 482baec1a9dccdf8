// @vitest-environment node
import '@/media/testing/phone';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { makeClip } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { extensionFor, InputFile } from './InputFile';

/**
 * Files with either prefix count, so an empty list means that both kinds are gone.
 */
const copies = () => readdirSync(cacheDir).filter((name) => /^(temp_video|part)_/.test(name));

test('a video of the album is copied once for all who ask, and the copy goes at the end', async () => {
  await makeClip('clip.mkv', { duration: 1 });
  const input = new InputFile('content://media/cache/clip.mkv');
  // Both calls start before there is a copy. The first to resume stores its promise, and the
  // second finds it there and returns it.
  const [path, same] = await Promise.all([input.path(), input.path()]);
  expect(path).toMatch(/temp_video_\d+\.mkv$/);
  expect(same).toBe(path);
  expect(await input.path()).toBe(path);
  expect(copies()).toHaveLength(1);
  // close() doesn't wait for the deletion, hence the polling.
  input.close();
  await vi.waitFor(() => expect(copies()).toEqual([]));

  const left = new InputFile('content://media/cache/clip.mkv');
  const late = left.path();
  // path() is still at its first await here, so it then finds the input closed and returns
  // undefined without starting a copy.
  left.close();
  await late;
  await vi.waitFor(() => expect(copies()).toEqual([]));
});

test('what needs no copy, and what cannot be had', async () => {
  const path = await makeClip('a b.mp4', { duration: 1 });
  // The encoded space has to come back as a plain one, while the web address below keeps its
  // encoding.
  expect(await new InputFile(`file://${encodeURI(path)}`).path()).toBe(path);
  const address = 'https://example.com/%E8%A7%86.mp4?a=1';
  expect(await new InputFile(address).path()).toBe(address);
  expect(await new InputFile('content://media/cache/none.mp4').path()).toBeUndefined();
  expect(await new InputFile(join(cacheDir, 'none.mp4')).path()).toBeUndefined();
});

test.each([
  ['content://media/1/CLIP.MOV?x=1', '.mov'],
  ['content://media/1/clip.rmvb', '.mp4'],
  ['content://media/external/video/17', '.mp4'],
])('the copy of %s ends in %s', (uri, extension) => {
  expect(extensionFor(uri)).toBe(extension);
});
