import { existsSync, renameSync } from 'node:fs';
import { link, mkdir, rm } from 'node:fs/promises';
import { join, parse } from 'node:path';
import { duplicate } from './duplicate.ts';
import { unfinishedBeside } from './writeWhole.ts';

/** A name as a single part of a path, on every system. */
export const safeName = (name: string): string =>
  name.replace(/[\\/:*?"<>|\p{Cc}]/gu, '_').replace(/^\.+|[. ]+$/g, '') || '未命名';

/** Gives a file a further name in one step, unless that is taken. */
async function takeName(file: string, path: string): Promise<boolean> {
  try {
    await link(file, path);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'EEXIST') return false;
    // Memory cards and some shared folders know no links.
    if (existsSync(path)) return false;
    renameSync(file, path);
  }
  return true;
}

/** Lets `write` fill a file, which gets a free name in the folder when it is whole; no earlier file is touched. */
export async function writeNew(
  folder: string,
  wanted: string,
  write: (beside: string) => Promise<unknown>,
): Promise<string> {
  const { name: whole, ext } = parse(safeName(wanted));
  const name = whole.slice(0, 75); // file systems take 255 bytes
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

/** Copies a file into a folder under a free name. */
export const placeNew = (file: string, folder: string, name: string): Promise<string> =>
  writeNew(folder, name, (beside) => duplicate(file, beside));
