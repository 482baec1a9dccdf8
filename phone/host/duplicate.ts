import { constants } from 'node:fs';
import { copyFile, link, stat, utimes } from 'node:fs/promises';
import { folders, isBelow } from './folder.ts';
import { writeAtomically } from './writeAtomically.ts';

/** Bytes; smaller files are copied quickly anyway. */
const LARGE = 32 << 20;

const isWorkFile = (path: string) => isBelow(path, folders.cacheDir);

const copy = (file: string, path: string) => copyFile(file, path, constants.COPYFILE_FICLONE);

/**
 * Copies a file. Between the cache and the user's folders, a large file is only hard-linked, which
 * costs neither time nor space; call `separate` before writing into an existing file.
 */
export async function duplicate(file: string, path: string): Promise<void> {
  const { size, nlink } = await stat(file);
  const isResult = isWorkFile(file) && nlink === 1;
  if (size < LARGE || !(isResult || isWorkFile(path))) return copy(file, path);
  try {
    await link(file, path);
  } catch {
    // Memory cards and some shared folders do not support hard links.
    return copy(file, path);
  }
  // The album sorts by date, newest first.
  if (isResult) await utimes(path, new Date(), new Date());
}

/** Replaces a hard link by a copy of its own. */
export async function separate(path: string): Promise<void> {
  const found = await stat(path).catch(() => undefined);
  if (found?.isFile() && found.nlink > 1)
    await writeAtomically(path, (beside) => copy(path, beside));
}
