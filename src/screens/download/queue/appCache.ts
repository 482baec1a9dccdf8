import { getDirectorySize, stat, unlink } from '@/media';
import type { FileStat } from '@/platform/contracts/FileSystem';
import { fileSystem } from '@/platform/fileSystem';
import { AppConfig } from '@/services/AppConfig';
import { filesToKeep } from '@/services/keptFiles';
import { isFinished, RUNNING_STATUSES } from '../model/DownloadRecord';
import { isFileOf } from '../model/workFolder';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';
import { DownloadStore } from './DownloadStore';

/** Files to keep, as far as they are in the cache folders. */
const keptFiles = (): string[] =>
  filesToKeep().filter((file) => cacheFolders().some((folder) => file.startsWith(`${folder}/`)));

const cacheFolders = (): string[] => {
  const { cacheDir, tempDir } = fileSystem.constants;
  // Some phones use the same folder for both.
  return [...new Set([cacheDir, tempDir])];
};

/** A running download goes on with its files, and the recording of a broadcast exists nowhere else. */
const needsFiles = ({ status, hasRecording }: DownloadTaskStore): boolean =>
  hasRecording || RUNNING_STATUSES.includes(status);

async function clearableDownloads(): Promise<FileStat[]> {
  const needing = DownloadStore.shared().taskList.filter(needsFiles);
  const files = await fileSystem.list(AppConfig.DownloadDir).catch(() => []);
  // While a file is being written, its name does not tell whose it is.
  const isNeeded = ({ name }: FileStat) =>
    needing.some(({ uid }) => name.startsWith('part_') || isFileOf(uid, name));
  return files.filter((file) => !isNeeded(file));
}

const sizeOfFiles = async (paths: string[]): Promise<number> => {
  const sizes = await Promise.all(paths.map((path) => stat(path).catch(() => 0)));
  return sizes.reduce((sum, size) => sum + size, 0);
};

/** Size in bytes of everything that `clearAppCache` can delete. */
export async function getAppCacheSize(): Promise<number> {
  const downloads = await clearableDownloads();
  const folders = await Promise.all(cacheFolders().map(getDirectorySize));
  const sizes = [...folders, ...downloads.map(({ size }) => size)];
  const all = sizes.reduce((sum, size) => sum + size, 0);
  return all - (await sizeOfFiles(keptFiles()));
}

/**
 * Deletes as many files as possible. Resolves with false if there were files but none could be
 * deleted.
 */
export async function clearAppCache(): Promise<boolean> {
  const before = await getAppCacheSize();
  const { taskList } = DownloadStore.shared();
  // Waiting tasks too, as they may go on with a download that was paused.
  const resting = taskList.filter((task) => !isFinished(task) && !needsFiles(task));
  await Promise.all(resting.map((task) => task.release()));
  const downloads = (await clearableDownloads()).map(({ path }) => path);
  await Promise.allSettled([...downloads.map(unlink), ...cacheFolders().map(clearFolder)]);
  return !before || (await getAppCacheSize()) < before;
}

async function clearFolder(folder: string): Promise<void> {
  const kept = keptFiles();
  const entries = await fileSystem.list(folder).catch(() => []);
  for (const { path, isDirectory } of entries) {
    const isKept = kept.some((file) => file === path || file.startsWith(`${path}/`));
    const isGone =
      !isKept &&
      (await unlink(path).then(
        () => true,
        () => false,
      ));
    // The folder contains a file that is kept or could not be deleted; removes the rest.
    if (!isGone && isDirectory) await clearFolder(path);
  }
}
