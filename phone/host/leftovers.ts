import { lstat, readdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import type { KeyValueConstants } from '../../src/platform/contracts/KeyValue.ts';
import keyValue from '../modules/KeyValue.ts';
import { scratchRoot } from './ffmpeg/scratch.ts';
import { folders, phoneDir, systemDir } from './folder.ts';

/**
 * What the app writes while it works has the time at the end of its name, and goes when the work is left. So do
 * files that were never finished, and the folders of downloads. A recording is the user's own.
 */
const workFile = /^part_|^download_[0-9a-f]{32}$|^(?!recording_).+_\d{13}(_\w+)?(\.\w+)?$/;

/** What the app will want again, such as a file that waits to be saved, stands in its stored values. */
const isStillNamed = (name: string): boolean => {
  const { values } = keyValue.constants!() as unknown as KeyValueConstants;
  return Object.values(values).some((value) => value.includes(name));
};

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
  const left = names.filter((name) => workFile.test(name) && !isStillNamed(name));
  // As large as the videos themselves, and soon made again.
  const copies = join(systemDir, 'playable');
  await Promise.all(
    [copies, scratchRoot, ...left.map((name) => join(folders.cacheDir, name))].map((path) =>
      rm(path, { recursive: true, force: true }),
    ),
  );
  await removeUnfinished(phoneDir);
}
