import { constants } from 'node:fs';
import { copyFile, mkdir, open, rm } from 'node:fs/promises';
import { join, parse } from 'node:path';
import { writeWhole } from './writeWhole.ts';

/** A name as a single part of a path, on every system. */
export const safeName = (name: string): string =>
  name.replace(/[\\/:*?"<>|\p{Cc}]/gu, '_').replace(/^\.+|[. ]+$/g, '') || '未命名';

/** Takes a free name in a folder, so that nobody else can take it meanwhile. */
export async function claimName(folder: string, wanted: string): Promise<string> {
  const { name: whole, ext } = parse(safeName(wanted));
  const name = whole.slice(0, 75); // file systems take 255 bytes
  for (let count = 0; ; count++) {
    const path = join(folder, count ? `${name} (${count})${ext}` : name + ext);
    try {
      await (await open(path, 'wx')).close();
      return path;
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
    }
  }
}

/** Copies a file into a folder under a free name; no earlier file is ever touched. */
export async function placeNew(file: string, folder: string, name: string): Promise<string> {
  await mkdir(folder, { recursive: true });
  const path = await claimName(folder, name);
  try {
    await writeWhole(path, (beside) => copyFile(file, beside, constants.COPYFILE_FICLONE));
    return path;
  } catch (error) {
    await rm(path, { force: true });
    throw error;
  }
}
