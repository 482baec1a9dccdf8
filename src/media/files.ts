import { fileSystem } from '@/platform/fileSystem';
import { writeAtomically } from './writeAtomically';

export const exists = (path: string): Promise<boolean> => fileSystem.exists(path);

/** Size in bytes. */
export const stat = async (path: string): Promise<number> => (await fileSystem.stat(path)).size;

export const getMD5 = (path: string): Promise<string> => fileSystem.md5(path);

/** Deletes a file, or a folder with its content, if it exists. */
export const unlink = (path: string): Promise<void> => fileSystem.remove(path);

/** Total size of all files in a folder, in bytes. Unreadable folders count as 0. */
export async function getDirectorySize(path: string): Promise<number> {
  const entries = await fileSystem.list(path).catch(() => []);
  const sizes = await Promise.all(
    entries.map((entry) => (entry.isDirectory ? getDirectorySize(entry.path) : entry.size)),
  );
  return sizes.reduce((sum, size) => sum + size, 0);
}

export async function moveFile(from: string, to: string): Promise<void> {
  if (!(await exists(from))) throw new Error('File not exists');
  if (from !== to) await fileSystem.move(from, to);
}

const isFolder = (path: string): Promise<boolean> =>
  fileSystem.stat(path).then(
    (found) => found.isDirectory,
    () => false,
  );

/** Creates a folder and its parents if necessary; returns whether it exists afterwards. */
export async function checkAndCreateDir(path: string): Promise<boolean> {
  if (await isFolder(path)) return true;
  if (path.lastIndexOf('/') <= 0) return false;
  await fileSystem.makeFolder(path).catch(() => {});
  return isFolder(path);
}

export const writeFile = (path: string, text: string): Promise<void> =>
  writeAtomically(path, (part) => fileSystem.writeText(part, text));

/** `from` may be a "content://" URL. */
export const copyAtomically = (from: string, to: string): Promise<void> =>
  writeAtomically(to, (part) => fileSystem.copy(from, part));

/** Copies a bundled file to the cache, unless it is already there. */
export async function copyAssetToCache(name: string, target = name): Promise<string> {
  const copy = `${fileSystem.constants.cacheDir}/${target}`;
  if (!(await exists(copy)))
    await writeAtomically(copy, (part) => fileSystem.copyAsset(name, part));
  return copy;
}
