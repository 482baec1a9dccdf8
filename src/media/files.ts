import { fileSystem } from '@/platform/fileSystem';
import { writeAtomically } from './writeAtomically';

export const exists = (path: string): Promise<boolean> => fileSystem.exists(path);

/** Size in bytes. */
export const stat = async (path: string): Promise<number> => (await fileSystem.stat(path)).size;

export const getMD5 = (path: string): Promise<string> => fileSystem.md5(path);

/** Deletes a file, or a folder with everything in it, when it is there. */
export const unlink = (path: string): Promise<void> => fileSystem.remove(path);

/** Bytes of all files below a folder; what cannot be listed counts nothing. */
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

/** Whether the folder is there, made with its parents when it was missing. */
export async function checkAndCreateDir(path: string): Promise<boolean> {
  if (await isFolder(path)) return true;
  if (path.lastIndexOf('/') <= 0) return false;
  await fileSystem.makeFolder(path).catch(() => {});
  return isFolder(path);
}

export const writeFile = (path: string, text: string): Promise<void> =>
  writeAtomically(path, (part) => fileSystem.writeText(part, text));

/** `from` may also be a "content://" address. */
export const copyAtomically = (from: string, to: string): Promise<void> =>
  writeAtomically(to, (part) => fileSystem.copy(from, part));

/** Copies a file packed with the app, once. */
export async function copyAssetToCache(name: string, target = name): Promise<string> {
  const copy = `${fileSystem.constants.cacheDir}/${target}`;
  if (!(await exists(copy)))
    await writeAtomically(copy, (part) => fileSystem.copyAsset(name, part));
  return copy;
}
