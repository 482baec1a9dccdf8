import { randomBytes } from 'node:crypto';
import { rename, rm } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';

/**
 * Hidden name for a file that is being written. Those left behind by a crash are deleted at the
 * next start.
 */
export const unfinishedBeside = (path: string): string =>
  join(dirname(path), `.unfinished-${randomBytes(4).toString('hex')}-${basename(path).slice(-70)}`);

/**
 * Writes a file atomically: `write` fills a draft, which is renamed to `path` once it is complete.
 */
export async function writeAtomically(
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
