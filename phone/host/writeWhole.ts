import { randomBytes } from 'node:crypto';
import { rename, rm } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';

/** A hidden name for a file that is being written; what a crash leaves of those goes at the next start. */
export const unfinishedBeside = (path: string): string =>
  join(dirname(path), `.unfinished-${randomBytes(4).toString('hex')}-${basename(path).slice(-70)}`);

/** Lets `write` fill a file beside `path` and puts it in place when it is whole; nobody sees half a file. */
export async function writeWhole(
  path: string,
  write: (beside: string) => Promise<unknown>,
): Promise<void> {
  const beside = unfinishedBeside(path);
  try {
    await write(beside);
    await rename(beside, path);
  } catch (error) {
    await rm(beside, { force: true });
    throw error;
  }
}
