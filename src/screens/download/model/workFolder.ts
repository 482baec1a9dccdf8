import type { FileStat } from '@/platform/contracts/FileSystem';
import { fileSystem } from '@/platform/fileSystem';
import { AppConfig } from '@/services/AppConfig';

export const workFile = (name: string): string => `${AppConfig.DownloadDir}/${name}`;

export const isWorkFile = (path: string): boolean => path.startsWith(workFile(''));

let nextListing: Promise<FileStat[]> | undefined;

/**
 * Shares one listing between calls in the same tick, because hundreds of tasks can be removed at
 * once.
 */
function listWorkFiles(): Promise<FileStat[]> {
  nextListing ??= Promise.resolve().then(() => {
    nextListing = undefined;
    return fileSystem.list(AppConfig.DownloadDir).catch(() => []);
  });
  return nextListing;
}

async function removeWhere(isMeant: (name: string) => boolean): Promise<void> {
  const meant = (await listWorkFiles()).filter(({ name }) => isMeant(name));
  await Promise.allSettled(meant.map(({ path }) => fileSystem.remove(path)));
}

/** Sizes in bytes of the work files with this prefix, by name. */
export async function sizesOfWorkFiles(beginning: string): Promise<Map<string, number>> {
  const meant = (await listWorkFiles()).filter(({ name }) => name.startsWith(beginning));
  return new Map(meant.map(({ name, size }) => [name, size]));
}

/** Deletes all work files with this prefix, including the phone's data for resuming them. */
export const clearWorkFiles = (beginning: string): Promise<void> =>
  removeWhere((name) => name.startsWith(beginning));

/** Suffix in the name of a task's finished file. */
export const markOf = (uid: string): string => `_${uid.slice(0, 6)}`;

/** A downloaded video that waits for its separate sound. */
export const silentFile = (uid: string): string => workFile(`${uid}.silent.mp4`);

/** Whether a work file belongs to the task. */
export function isFileOf(uid: string, name: string): boolean {
  const mark = markOf(uid);
  return (
    name.includes(uid) ||
    // Fast check first: removing a thousand tasks compares a thousand names each.
    (name.includes(mark) && /_\d{13}(_\w{6})(\.\w+)?$/.exec(name)?.[1] === mark)
  );
}

/** Deletes all work files of a task, except those that `isKept` names. */
export const clearTaskFiles = (uid: string, isKept = (_name: string) => false): Promise<void> =>
  removeWhere((name) => isFileOf(uid, name) && !isKept(name));

/** Every step calls this first, because the cache may have been cleared. */
export async function ensureFileExists(filePath: string): Promise<void> {
  if (!(await fileSystem.exists(filePath))) throw new Error('file not exist');
}
