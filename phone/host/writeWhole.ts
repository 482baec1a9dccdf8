import { randomBytes } from 'node:crypto';
import { rename, rm } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';

/** Lets `write` fill a file beside `path` and puts it in place when it is whole; nobody sees half a file. */
export async function writeWhole(
  path: string,
  write: (beside: string) => Promise<unknown>,
): Promise<void> {
  const mark = randomBytes(4).toString('hex');
  const beside = join(dirname(path), `.${mark}-${basename(path).slice(-80)}`);
  try {
    await write(beside);
    await rename(beside, path);
  } catch (error) {
    await rm(beside, { force: true });
    throw error;
  }
}
