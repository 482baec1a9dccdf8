import { randomUUID } from 'node:crypto';
import { mkdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { systemDir } from '../folder.ts';

export const scratchRoot = join(systemDir, 'ffmpeg');

/**
 * Gives a run a folder of its own, which no command can name and which goes with the run. FFmpeg runs in it,
 * and finds there the checked copies of files that could name others: nothing can change them after the check.
 */
export async function withScratch<T>(work: (scratch: string) => Promise<T>): Promise<T> {
  const scratch = join(scratchRoot, randomUUID());
  await mkdir(scratch, { recursive: true });
  try {
    return await work(scratch);
  } finally {
    await rm(scratch, { recursive: true, force: true });
  }
}

export const scratchFile = (scratch: string, extension: string): string =>
  join(scratch, randomUUID() + extension);
