import { exists, getFileName, moveFile } from '@/media';
import { ensureFileExists } from '../model/workFolder';

/** Renames a file, keeping its folder and extension. */
export async function renamePlugin(options: { filePath: string; name: string }): Promise<string> {
  const { filePath, name } = options;
  await ensureFileExists(filePath);
  const fileName = getFileName(filePath);
  if (!fileName) throw new Error('cannot rename: invalid file path');
  const dot = fileName.lastIndexOf('.');
  const extension = dot < 0 ? '' : fileName.slice(dot);
  const newPath = filePath.slice(0, -fileName.length) + name + extension;
  await moveFile(filePath, newPath);
  return (await exists(newPath)) ? newPath : filePath;
}
