import { getDirectorySize, stat, unlink } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { AppConfig } from '@/services/AppConfig';
import { filesToKeep } from '@/services/keptFiles';
import { isFinished } from '../model/DownloadRecord';
import { isWorkFile } from '../model/workFolder';
import { DownloadStore } from './DownloadStore';

/** Files to keep, as far as they are in the cache folders. */
const keptFiles = (): string[] =>
  filesToKeep().filter((file) => cacheFolders().some((folder) => file.startsWith(`${folder}/`)));

const cacheFolders = (): string[] => {
  const { cacheDir, tempDir } = fileSystem.constants;
  // Some phones use the same folder for both.
  return [...new Set([cacheDir, tempDir])];
};

/**
 * While downloads are running, only finished files can be deleted. Undefined means the whole
 * folder.
 */
function clearableDownloads(): string[] | undefined {
  const { taskList, activeTaskCount } = DownloadStore.shared();
  if (!activeTaskCount) return undefined;
  return taskList
    .filter(isFinished)
    .flatMap(({ filePath }) => filePath ?? [])
    .filter(isWorkFile);
}

const sizeOfFiles = async (paths: string[]): Promise<number> => {
  const sizes = await Promise.all(paths.map((path) => stat(path).catch(() => 0)));
  return sizes.reduce((sum, size) => sum + size, 0);
};

/** Size in bytes of everything that `clearAppCache` can delete. */
export async function getAppCacheSize(): Promise<number> {
  const downloads = clearableDownloads();
  const sizes = await Promise.all([
    downloads ? sizeOfFiles(downloads) : getDirectorySize(AppConfig.DownloadDir),
    ...cacheFolders().map(getDirectorySize),
  ]);
  const all = sizes.reduce((sum, size) => sum + size, 0);
  return all - (await sizeOfFiles(keptFiles()));
}

/**
 * Deletes as many files as possible. Resolves with false if there were files but none could be
 * deleted.
 */
export async function clearAppCache(): Promise<boolean> {
  const before = await getAppCacheSize();
  const downloads = clearableDownloads() ?? [AppConfig.DownloadDir];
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
