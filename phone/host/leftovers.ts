import { lstat, readdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import type { KeyValueConstants } from '../../src/platform/contracts/KeyValue.ts';
import keyValue from '../modules/KeyValue.ts';
import { scratchRoot } from './ffmpeg/scratch.ts';
import { folders, phoneDir, systemDir } from './folder.ts';

/**
 * The app's temporary files have a time stamp at the end of their names; unfinished files and
 * download folders have other patterns. Recordings belong to the user and are kept.
 */
const workFile =
  /^part_|^float-ball-|^download_[0-9a-f]{32}$|^(?!recording_).+_\d{13}(_\w+)?(\.\w+)?$/;

/**
 * Whether the app's stored values still refer to a file, for example one that waits to be saved.
 */
const isStillNamed = (name: string): boolean => {
  const { values } = keyValue.constants!() as unknown as KeyValueConstants;
  return Object.values(values).some((value) => value.includes(name));
};

/** Names of files that are still being written, by the phone or the app, in any folder. */
const unfinished = /^(\.unfinished-[0-9a-f]{8}-|part_[0-9a-f]{32}(\.|$))/;

async function removeUnfinished(folder: string): Promise<void> {
  const entries = await readdir(folder, { withFileTypes: true });
  await Promise.allSettled(
    entries.map(async (entry) => {
      const path = join(folder, entry.name);
      if (entry.isDirectory()) return removeUnfinished(path);
      // This run may already be writing files of its own.
      const isLeft =
        unfinished.test(entry.name) && (await lstat(path)).ctimeMs < performance.timeOrigin;
      if (isLeft) await rm(path);
    }),
  );
}

/** Deletes the temporary files of an app that was closed in the middle of its work. */
export async function removeLeftovers(): Promise<void> {
  const names = await readdir(folders.cacheDir);
  const left = names.filter((name) => workFile.test(name) && !isStillNamed(name));
  // Converted copies for the browser are as large as the videos, and quickly made again.
  const copies = join(systemDir, 'playable');
  await Promise.all(
    [copies, scratchRoot, ...left.map((name) => join(folders.cacheDir, name))].map((path) =>
      rm(path, { recursive: true, force: true }),
    ),
  );
  await removeUnfinished(phoneDir);
}
