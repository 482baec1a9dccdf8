// @vitest-environment node
import '../testing/folder.ts';
import { readFileSync, statSync, truncateSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import files from '../modules/FileSystem.ts';
import { runFFmpeg } from './ffmpeg/run.ts';
import { folders, phoneDir } from './folder.ts';
import { copyUnderFreeName } from './freeName.ts';

/**
 * The cast drops the operations' own signatures, so a wrong name or argument shows up only when
 * the test runs.
 */
const call = (name: string, ...args: unknown[]) =>
  (files!.operations[name] as (...args: unknown[]) => Promise<unknown>)(...args);

const writers: [string, (path: string) => Promise<unknown>][] = [
  ['an export', (path) => runFFmpeg('w', ['-f', 'lavfi', '-i', 'sine=d=1', '-y', path])],
  ['an added line', (path) => call('appendText', path, 'more')],
  ['new content', (path) => call('writeText', path, 'other')],
];

test.each(writers)('%s does not change the original of a large work file', async (_, write) => {
  const original = join(phoneDir, 'Movies/original.wav');
  const work = join(folders.cacheDir, 'work.wav');
  writeFileSync(original, 'original');
  // Extends the file with zeros to 33 MiB, just above the 32 MiB from which `duplicate` links
  // instead of copying; the leading text stays for the check below.
  truncateSync(original, 33 << 20);
  await call('copy', original, work);
  await write(work);
  expect(readFileSync(original, 'latin1').slice(0, 8)).toBe('original');

  writeFileSync(work, 'result');
  truncateSync(work, 33 << 20);
  const saved = await copyUnderFreeName(work, join(phoneDir, 'Movies'), 'saved.wav');
  // Two names for one file prove that the result was linked, not copied, so the next write really
  // puts the saved file at risk.
  expect(statSync(saved).nlink).toBe(2);
  await write(work);
  expect(readFileSync(saved, 'latin1').slice(0, 6)).toBe('result');
  // Appended text leaves the first bytes as they were, so the size is checked too.
  expect(statSync(original).size).toBe(33 << 20);
});
