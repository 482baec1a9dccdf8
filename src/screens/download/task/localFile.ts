import { decodeFilePath, normalizePath, writeAtomically } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { isWorkFile, workFile } from '../model/workFolder';

export const isLocalAddress = (uri: string): boolean =>
  /^file:\/\//i.test(uri) || decodeFilePath(uri).startsWith('/');

/**
 * Returns a local file that the steps may change and delete. Since URIs also come from servers and
 * web pages, only the app's temporary files are used directly; all others are copied. Resolves with
 * null if the file is missing.
 */
export async function copyLocalFile(uri: string, copyName: string): Promise<string | null> {
  const path = await normalizePath(uri).then(
    (found) => found.path,
    () => '',
  );
  if (path.split('/').includes('..')) return null;
  const { cacheDir, tempDir, ...others } = fileSystem.constants;
  const isBelow = (folder: string) => path.startsWith(`${folder}/`);
  if (isWorkFile(path) || isBelow(cacheDir) || isBelow(tempDir)) return path;
  if (!Object.values(others).some(isBelow)) return null;
  const copy = workFile(copyName);
  await writeAtomically(copy, (part) => fileSystem.copy(path, part));
  return copy;
}
