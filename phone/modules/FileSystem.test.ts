// @vitest-environment node
import '../testing/folder.ts';
import { mkdirSync, mkdtempSync, readdirSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { contentUri } from '../host/addresses.ts';
import { folders, phoneDir, systemDir } from '../host/folder.ts';
import fileSystem from './FileSystem.ts';

vi.setConfig({ testTimeout: 20_000 });

/**
 * Looks the operation up by its name, so that one loop can try several of them on the same place.
 */
const call = (name: string, ...args: unknown[]) =>
  (fileSystem!.operations[name] as (...args: unknown[]) => Promise<unknown>)(...args);
const at = (name: string) => join(folders.cacheDir, name);
/**
 * Lies beside the phone's folder, not in it, so no operation may read or change what it holds.
 */
const outside = mkdtempSync(join(tmpdir(), 'outside-'));
afterAll(() => rmSync(outside, { recursive: true }));

test('rejects paths outside of the phone', async () => {
  writeFileSync(join(outside, 'a'), 'private');
  writeFileSync(join(systemDir, 'store.key'), 'private');
  symlinkSync(outside, at('folder'));
  // This link has no target yet. Writing through it would create a new file outside.
  symlinkSync(join(outside, 'new'), at('nothing'));
  // Steps above the root have no effect, so a few too many do no harm.
  const up = '../../../../../../../../..';
  // The same kinds of escape that an address allows: a plain path, climbing up, a file URL, a
  // content URL, a link to a folder, a link to a missing file, and the phone's own system folder.
  const places = [
    join(outside, 'a'),
    `${folders.cacheDir}/${up}${outside}/a`,
    `file://${outside}/a`,
    `content://media/${encodeURIComponent(`${up}${outside}/a`)}`,
    at('folder/a'),
    at('nothing'),
    join(systemDir, 'store.key'),
  ];
  for (const place of places) {
    for (const [name, ...args] of [
      ['readText', place],
      ['writeText', place, 'x'],
      ['appendText', place, 'x'],
      ['copy', place, at('copy')],
      ['move', place, at('copy')],
      ['md5', place],
    ] as const) {
      // The second argument of `expect` names the operation and the place when an assertion fails.
      await expect(call(name, ...args), `${name} ${place}`).rejects.toThrow();
    }
    // Removing may succeed here, because for a link it deletes just the link. What matters is that
    // the real files survive, which is checked after the loop.
    await call('remove', place).catch(() => {});
  }
  // Its draft would be outside of the phone's folder.
  await expect(call('writeText', phoneDir, 'x')).rejects.toThrow('is no file');
  // `join` turns this target into the folder above the cache. The expected message shows that the
  // target was refused, not that the connection failed.
  await expect(call('download', { url: 'http://127.0.0.1:9', toFile: at('..') })).rejects.toThrow(
    'is no file',
  );
  // Still exactly one file: nothing was deleted, and nothing was created through the links.
  expect(readdirSync(outside)).toEqual(['a']);
  expect(readdirSync(systemDir)).toContain('store.key');
  const listed = (await call('list', phoneDir)) as { name: string }[];
  expect(listed.map(({ name }) => name)).not.toContain('.system');
});

test('a path, a file URL and a content URL refer to the same file', async () => {
  // The name contains characters with a meaning in URLs (#, % and ?), a space and some beyond
  // ASCII.
  const path = at('音 #1 50% a?b.txt');
  await call('writeText', path, '内容');
  // The second source is deliberately not encoded. `encodeURI` leaves # and ? alone, so the third
  // one replaces them by hand.
  for (const source of [
    path,
    `file://${path}`,
    `file://${encodeURI(path).replace('#', '%23').replace('?', '%3F')}`,
    contentUri('documents', path),
  ]) {
    expect(await call('readText', source)).toBe('内容');
  }
});

test('a file that is being written is not visible', async () => {
  const path = at('state.json');
  // Long enough for reads to fall into the middle of a write. As each text repeats a single
  // letter, a mixed or shortened one equals neither.
  const texts = ['a', 'b'].map((letter) => letter.repeat(5_000_000));
  await call('writeText', path, texts[0]);
  let writing = true;
  const writes = (async () => {
    for (let turn = 0; turn < 10; turn++) await call('writeText', path, texts[turn % 2]);
    writing = false;
  })();
  while (writing) expect(texts.includes((await call('readText', path)) as string)).toBe(true);
  await writes;
  // No hidden draft may be left beside the file.
  expect(readdirSync(folders.cacheDir).filter((name) => name.startsWith('.'))).toEqual([]);
});

test("recreates the phone's own folders after deletion", async () => {
  mkdirSync(at('deep/er'), { recursive: true });
  writeFileSync(join(phoneDir, 'DCIM/mine.jpg'), 'x');
  // Removing this link must not touch the pictures in the folder it points to.
  symlinkSync(join(phoneDir, 'DCIM'), at('album'));
  await call('remove', at('album'));
  expect(readdirSync(join(phoneDir, 'DCIM'))).toContain('mine.jpg');
  await call('remove', folders.cacheDir);
  // `readdirSync` would throw if the folder were missing, so this shows that it exists again and
  // is empty.
  expect(readdirSync(folders.cacheDir)).toEqual([]);
  await call('remove', join(phoneDir, 'Android'));
  expect(readdirSync(folders.externalCacheDir)).toEqual([]);
  await expect(call('remove', phoneDir)).rejects.toThrow();
  await expect(call('move', folders.cacheDir, at('x'))).rejects.toThrow();
});
