import { randomUUID } from 'node:crypto';
import { mkdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { systemDir } from '../folder.ts';

export const scratchRoot = join(systemDir, 'ffmpeg');

/**
 * Gives an FFmpeg run a temporary working folder that no command can name. It holds the checked
 * copies of files that refer to others, such as playlists: nobody can change them after the check.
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
