// @vitest-environment node
import '../testing/folder.ts';
import { copyFileSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeAll, expect, test, vi } from 'vitest';
import type { AssetPage } from '../../src/platform/contracts/PhotoAlbum.ts';
import { locate } from '../host/addresses.ts';
import { turnUpright } from '../host/album/turnUpright.ts';
import { runFFmpeg } from '../host/ffmpeg/run.ts';
import { folders, phoneDir } from '../host/folder.ts';
import album from './PhotoAlbum.ts';

vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

const call = (name: string, ...args: unknown[]) =>
  (album!.operations[name] as (...args: unknown[]) => Promise<never>)(...args);
/**
 * The query is spread last, so a test can override the type and the page size.
 */
const assets = (query: object): Promise<AssetPage> =>
  call('assets', { assetType: 'All', first: 50, ...query });
const camera = (name: string) => join(phoneDir, 'DCIM/Camera', name);
const work = (name: string) => join(folders.cacheDir, name);

/**
 * Generates a moving test pattern of 64×48 pixels that lasts one second. The further arguments and
 * the ending of the file decide what becomes of it, and `-y` replaces an existing file.
 */
const make = async (out: string, ...args: string[]) => {
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=64x48:d=1'];
  const { returnCode } = await runFFmpeg('make', [...source, ...args, '-y', out]);
  expect(returnCode).toBe(0);
};

/** Adds the EXIF orientation of a photo taken in portrait. */
function turn(jpeg: Buffer): Buffer {
  const exif = 'ffe1 0022 457869660000 49492a0008000000 0100 1201 0300 01000000 06000000 00000000';
  const mark = Buffer.from(exif.replaceAll(' ', ''), 'hex');
  // The first two bytes mark the start of a JPEG. The orientation goes right behind them, before
  // the remaining segments.
  return Buffer.concat([jpeg.subarray(0, 2), mark, jpeg.subarray(2)]);
}

// The pictures go straight into the album. The clip stays in the cache folder, where the album
// does not list it, until a test copies or saves it.
beforeAll(async () => {
  for (const ending of ['png', 'jpg', 'gif', 'bmp', 'webp']) {
    await make(camera(`a.${ending}`), '-frames:v', '1');
  }
  writeFileSync(camera('turned.jpg'), turn(readFileSync(camera('a.jpg'))));
  await make(work('clip.mp4'), '-c:v', 'h264_mediacodec');
});

test('lists new files with their displayed size and duration', async () => {
  copyFileSync(work('clip.mp4'), join(phoneDir, 'Movies/b.mp4'));
  copyFileSync(work('clip.mp4'), camera('upright.mp4'));
  turnUpright(camera('upright.mp4'));
  // A fragmented video: the index at its start describes no frames, so size and duration take more
  // than a look at a usual index.
  await make(camera('pieces.mp4'), '-movflags', 'empty_moov+frag_keyframe');
  // Neither this file nor the hidden one may be listed. The comparison below is exact, so any
  // additional name fails the test.
  writeFileSync(camera('notes.txt'), 'no media');
  writeFileSync(camera('.half.mp4'), 'still being written');
  const found = (await assets({})).assets;
  const sizes = Object.fromEntries(found.map((a) => [a.filename, [a.width, a.height]]));
  // The size as generated. The two turned files must show it swapped, as 48×64.
  const lying = [64, 48];
  expect(sizes).toEqual({
    ...{ 'a.png': lying, 'a.jpg': lying, 'a.gif': lying, 'a.bmp': lying, 'a.webp': lying },
    ...{ 'turned.jpg': [48, 64], 'upright.mp4': [48, 64], 'b.mp4': lying, 'pieces.mp4': lying },
  });
  const [video] = (await assets({ assetType: 'Videos', album: 'Movies' })).assets;
  expect(video).toMatchObject({ playableDuration: 1, mediaType: 'video' });
  // The address in the list must lead back to the very file.
  expect(await locate(video!.uri)).toBe(join(phoneDir, 'Movies/b.mp4'));
});

test('pages contain every file once, even with equal dates or new files', async () => {
  const names = Array.from({ length: 25 }, (_, index) => `p${index}.png`);
  for (const name of names) {
    copyFileSync(camera('a.png'), camera(name));
    // With 25 equal dates and pages of 7, page borders fall between files that the date cannot
    // tell apart.
    utimesSync(camera(name), 1000, 1000);
  }
  const seen: string[] = [];
  let page = await assets({ first: 7, assetType: 'Photos' });
  for (;;) {
    seen.push(...page.assets.map(({ filename }) => filename));
    if (!page.hasNextPage) break;
    // Adds a newer file between two pages. If the cursor were a mere position, such a file could
    // shift the others and make one appear twice.
    copyFileSync(camera('a.png'), camera(`later${seen.length}.png`));
    page = await assets({ first: 7, assetType: 'Photos', after: page.endCursor });
  }
  // The later files may or may not be listed. The 25 original ones must all appear, and no name
  // may appear twice.
  expect(seen.filter((name) => names.includes(name)).sort()).toEqual([...names].sort());
  expect(new Set(seen).size).toBe(seen.length);
});

test('never overwrites a file, and rejects anything but media', async () => {
  // Occupies the name that the saves below would take first.
  writeFileSync(camera('clip.mp4'), 'the user’s own');
  // Three simultaneous saves compete for one name, so checking for a free name and taking it must
  // not come apart.
  const saved = await Promise.all(
    [1, 2, 3].map(() => call('save', work('clip.mp4'), { album: 'Camera', type: 'video' })),
  );
  const paths = await Promise.all(saved.map(locate));
  expect(new Set(paths).size).toBe(3);
  for (const path of paths)
    expect(readFileSync(path).equals(readFileSync(work('clip.mp4')))).toBe(true);
  expect(readFileSync(camera('clip.mp4'), 'utf8')).toBe('the user’s own');

  writeFileSync(work('page.mp4'), '<html>Sorry</html>');
  await make(work('pieces.mp4'), '-movflags', 'empty_moov+frag_keyframe');
  const pieces = readFileSync(work('pieces.mp4'));
  // "moof" names the first fragment and follows a size of four bytes. Cutting before that size
  // leaves a valid beginning without a single frame.
  writeFileSync(work('head.mp4'), pieces.subarray(0, pieces.indexOf('moof') - 4));
  // A web page named like a video, a video without frames, and a real video offered as a photo:
  // the ending alone must not decide.
  for (const [name, type] of [
    ['page.mp4', 'video'],
    ['head.mp4', 'video'],
    ['clip.mp4', 'photo'],
  ] as const) {
    const saving = call('save', work(name), { album: 'Camera', type });
    await expect(saving).rejects.toThrow('InvalidResource');
  }
  // Its text is no video, so it should not stay in the album that the tests share.
  rmSync(camera('clip.mp4'));
});
