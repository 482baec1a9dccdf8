import type { FileStat } from '@/platform/contracts/FileSystem';
import { fileSystem } from '@/platform/fileSystem';
import { AppConfig } from '@/services/AppConfig';

export const workFile = (name: string): string => `${AppConfig.DownloadDir}/${name}`;

export const isWorkFile = (path: string): boolean => path.startsWith(workFile(''));

let nextListing: Promise<FileStat[]> | undefined;

/** Hundreds of tasks that are removed together share one look into the folder. */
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

/** Deletes the files of that beginning, with what the phone keeps beside them to go on from. */
export const clearWorkFiles = (beginning: string): Promise<void> =>
  removeWhere((name) => name.startsWith(beginning));

/** What the name of a task's finished file ends with. */
export const markOf = (uid: string): string => `_${uid.slice(0, 6)}`;

/** Deletes a task's files, whichever step has named them. */
export function clearTaskFiles(uid: string): Promise<void> {
  const mark = markOf(uid);
  return removeWhere(
    (name) =>
      name.includes(uid) ||
      // Looked for first: a thousand removed tasks ask a thousand names each.
      (name.includes(mark) && /_\d{13}(_\w{6})(\.\w+)?$/.exec(name)?.[1] === mark),
  );
}

/** Every step begins with this: its file may have been cleared away. */
export async function makeSureItExists(filePath: string): Promise<void> {
  if (!(await fileSystem.exists(filePath))) throw new Error('file not exist');
}
