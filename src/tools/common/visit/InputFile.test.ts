// @vitest-environment node
import '@/media/testing/phone';
import { renameSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { makeClip, makePicture } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { watchFolders } from '../testing/runJob';
import { AUDIO, getFileExtension, IMAGE, VIDEO } from './inputKinds';
import { ToolVisit } from './ToolVisit';

test('copies a content URL once for concurrent callers, and deletes the copy when closed', async () => {
  await makeClip('clip.mkv', { duration: 1 });
  const copies = watchFolders('cache');
  const uri = 'content://media/cache/clip.mkv';
  const visit = new ToolVisit(VIDEO);
  // Two inputs for the same URL: a copy is shared only within one `InputFile`, so this makes two
  // files, while both calls on `input` wait for the same promise.
  const [input, other] = [visit.input(uri), visit.input(uri)];
  const [path, same, otherPath] = await Promise.all([input.path(), input.path(), other.path()]);
  expect(path).toMatch(/temp_video_\d+\.mkv$/);
  expect([same, await input.path()]).toEqual([path, path]);
  expect(copies()).toEqual([path, otherPath]);
  // The copy is discarded in a `then`, after `close` has returned, so the deletion has to be
  // polled for.
  other.close();
  await expect.poll(copies).toEqual([path]);

  const late = visit.input(uri).path();
  // Lets `copied` get past its first await and start the copy. Without this turn, `close` would
  // come first, `isWanted` would be false and nothing would be written.
  await Promise.resolve();
  // The running copy still counts as unfinished, so the files are deleted when it ends, including
  // the copy of `input`, which was not closed itself.
  visit.close();
  expect(await late).toBeUndefined();
  await expect.poll(copies).toEqual([]);
});

test('reads local files directly, and returns undefined for unreadable ones', async () => {
  const pathOf = (uri: string) => new ToolVisit(VIDEO).input(uri).path();
  const path = await makeClip('a b.mp4', { duration: 1 });
  // The space is encoded as "%20" here, but the result has to be the plain path.
  expect(await pathOf(`file://${encodeURI(path)}`)).toBe(path);
  const address = 'https://example.com/%E8%A7%86.mp4?a=1';
  expect(await pathOf(address)).toBe(address);
  // The first fails while it is copied, and the error is kept in `copyError`. The last is refused
  // for its prefix, although the file named in it exists.
  for (const uri of [
    'content://media/cache/none.mp4',
    join(cacheDir, 'none.mp4'),
    `concat:${path}`,
  ]) {
    expect(await pathOf(uri), uri).toBeUndefined();
  }
});

test('finds a picture whose name looks like a numbered sequence', async () => {
  // The "%d" in this name matches the pattern check in `path`, so FFmpeg gets a copy with a
  // generated name.
  const path = join(cacheDir, '50%discount.jpg');
  renameSync(await makePicture('plain.jpg', '32x16'), path);
  expect((await new ToolVisit(IMAGE).input(path).describe())?.picture?.width).toBe(32);
});

// An extension is lowercased and must stand before "?" or the end. In the last URL, ".com" is
// followed by "/", and ".jpg" is found before ".png".
test.each([
  ['content://media/1/CLIP.MOV?x=1', VIDEO, '.mov'],
  ['content://media/1/clip.rmvb', VIDEO, '.mp4'],
  ['content://media/external/audio/17', AUDIO, '.mp3'],
  ['https://a.com/b.jpg?c=d.png', IMAGE, '.jpg'],
])('extension of the copy of %s', (uri, kind, extension) => {
  expect(getFileExtension(uri, kind)).toBe(extension);
});

test.each(['.png', '.jpg', '.gif', '.webp', '.bmp', '.tiff'])(
  'detects a %s picture by its content',
  async (extension) => {
    // The name ends in ".ico" for each format, so the extension expected below cannot come from
    // the URI.
    renameSync(await makePicture(`picture${extension}`, '16x16'), join(cacheDir, '17.ico'));
    const copy = await new ToolVisit(IMAGE).input('content://media/cache/17.ico').path();
    expect(copy?.slice(-extension.length)).toBe(extension);
  },
);
