import { exists, modifyMD5, unlink } from '@/media';
import { quietly } from '@/services/quietly';
import { ensureFileExists } from '../model/workFolder';

/** HEIC files cannot be changed, because other apps would reject them. */
export const isHeic = (path: string): boolean => /\.hei[cf]$/i.test(path.replace(/[?#].*/s, ''));

/** Changes the MD5 of a file. If that fails, the original is kept without an error. */
export async function modifyMD5Plugin(options: {
  filePath: string;
  signal?: AbortSignal;
}): Promise<string> {
  const { filePath, signal } = options;
  await ensureFileExists(filePath);
  if (isHeic(filePath)) return filePath;
  const outputPath = filePath.replace(/[^/]*$/, 'md5_$&');
  const { success } = await modifyMD5({ inputPath: filePath, outputPath, signal });
  const isDone = success && (await exists(outputPath));
  quietly(unlink(isDone ? filePath : outputPath));
  return isDone ? outputPath : filePath;
}
