import { readdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { folders, systemDir } from './folder.ts';

/** Copies and pictures that a tool deletes when it is left, and files that were never finished. */
const workFile = /^(temp_video_|part_)|_frames_\d+$/;

/** An app that was closed in the middle of its work has left it behind. */
export async function removeLeftovers(): Promise<void> {
  const names = await readdir(folders.cacheDir);
  const left = names.filter((name) => workFile.test(name));
  // As large as the videos themselves, and soon made again.
  const copies = join(systemDir, 'playable');
  await Promise.all(
    [copies, ...left.map((name) => join(folders.cacheDir, name))].map((path) =>
      rm(path, { recursive: true, force: true }),
    ),
  );
}
