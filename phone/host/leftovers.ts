import { lstat, readdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { scratchRoot } from './ffmpeg/scratch.ts';
import { folders, phoneDir, systemDir } from './folder.ts';

/** Copies and pictures that a tool deletes when it is left, and files that were never finished. */
const workFile = /^(temp_video_|part_)|_frames_\d+$/;

/** What the phone and the app call a file, in whatever folder, until it is whole. */
const unfinished = /^(\.unfinished-[0-9a-f]{8}-|part_[0-9a-f]{32}(\.|$))/;

async function removeUnfinished(folder: string): Promise<void> {
  const entries = await readdir(folder, { withFileTypes: true });
  await Promise.allSettled(
    entries.map(async (entry) => {
      const path = join(folder, entry.name);
      if (entry.isDirectory()) return removeUnfinished(path);
      // This start may be writing some already.
      const isLeft =
        unfinished.test(entry.name) && (await lstat(path)).ctimeMs < performance.timeOrigin;
      if (isLeft) await rm(path);
    }),
  );
}

/** An app that was closed in the middle of its work has left it behind. */
export async function removeLeftovers(): Promise<void> {
  const names = await readdir(folders.cacheDir);
  const left = names.filter((name) => workFile.test(name));
  // As large as the videos themselves, and soon made again.
  const copies = join(systemDir, 'playable');
  await Promise.all(
    [copies, scratchRoot, ...left.map((name) => join(folders.cacheDir, name))].map((path) =>
      rm(path, { recursive: true, force: true }),
    ),
  );
  await removeUnfinished(phoneDir);
}
