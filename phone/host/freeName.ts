import { existsSync, renameSync } from 'node:fs';
import { link, mkdir, rm } from 'node:fs/promises';
import { join, parse } from 'node:path';
import { duplicate } from './duplicate.ts';
import { unfinishedBeside } from './writeAtomically.ts';

/** Makes a name safe as a single path component on every system. */
export const safeName = (name: string): string =>
  name.replace(/[\\/:*?"<>|\p{Cc}]/gu, '_').replace(/^\.+|[. ]+$/g, '') || '未命名';

/** Hard-links the file to `path` atomically; returns false if that name is taken. */
async function takeName(file: string, path: string): Promise<boolean> {
  try {
    await link(file, path);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'EEXIST') return false;
    // Memory cards and some shared folders do not support hard links.
    if (existsSync(path)) return false;
    renameSync(file, path);
  }
  return true;
}

/**
 * Lets `write` create a file and then moves it into the folder under a free name. Never overwrites
 * a file.
 */
export async function writeUnderFreeName(
  folder: string,
  wanted: string,
  write: (beside: string) => Promise<unknown>,
): Promise<string> {
  const { name: whole, ext } = parse(safeName(wanted));
  const name = whole.slice(0, 75); // limit of file systems: 255 bytes
  const beside = unfinishedBeside(join(folder, name + ext));
  await mkdir(folder, { recursive: true });
  try {
    await write(beside);
    for (let count = 0; ; count++) {
      const path = join(folder, count ? `${name} (${count})${ext}` : name + ext);
      if (await takeName(beside, path)) return path;
    }
  } finally {
    await rm(beside, { force: true });
  }
}

/** Copies a file into a folder, under a free name. */
export const copyUnderFreeName = (file: string, folder: string, name: string): Promise<string> =>
  writeUnderFreeName(folder, name, (beside) => duplicate(file, beside));
