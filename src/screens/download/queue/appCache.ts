import { getDirectorySize, unlink } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { AppConfig } from '@/services/AppConfig';
import { isFinished } from '../model/DownloadRecord';
import { isWorkFile } from '../model/workFolder';
import { DownloadStore } from './DownloadStore';

const cacheFolders = (): string[] => {
  const { cacheDir, tempDir } = fileSystem.constants;
  return [cacheDir, tempDir];
};

/** Bytes that clearing would free. */
export async function getAppCacheSize(): Promise<number> {
  const folders = [AppConfig.DownloadDir, ...cacheFolders()];
  const sizes = await Promise.all(folders.map(getDirectorySize)).catch(() => []);
  return sizes.reduce((sum, size) => sum + size, 0);
}

/** Deletes as much as possible; what cannot be deleted stays. False when there was something and nothing went. */
export async function clearAppCache(): Promise<boolean> {
  const before = await getAppCacheSize();
  await Promise.allSettled([clearWorkFolder(), ...cacheFolders().map(clearDirectoryContents)]);
  return !before || (await getAppCacheSize()) < before;
}

/** A download that is on its way keeps its partial file. */
async function clearWorkFolder(): Promise<void> {
  const { taskList, activeTaskCount } = DownloadStore.shared();
  if (!activeTaskCount) return unlink(AppConfig.DownloadDir);
  const files = taskList.filter(isFinished).flatMap(({ filePath }) => filePath ?? []);
  await Promise.allSettled(files.filter(isWorkFile).map(unlink));
}

async function clearDirectoryContents(folder: string): Promise<void> {
  const entries = await fileSystem.list(folder).catch(() => []);
  for (const { path, isDirectory } of entries) {
    const isGone = await unlink(path).then(
      () => true,
      () => false,
    );
    // One file that cannot be deleted keeps only its own folders.
    if (!isGone && isDirectory) await clearDirectoryContents(path);
  }
}
