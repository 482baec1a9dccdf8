import { exists, modifyMD5, unlink } from '@/media';
import { quietly } from '@/services/quietly';
import { makeSureItExists } from '../model/workFolder';

/** Their readers refuse a file that was written anew. */
export const isHeic = (path: string): boolean => /\.hei[cf]$/i.test(path.replace(/[?#].*/s, ''));

/** Gives the file another MD5. When that is not possible it stays as it is, which is no failure. */
export async function modifyMD5Plugin({ filePath }: { filePath: string }): Promise<string> {
  await makeSureItExists(filePath);
  if (isHeic(filePath)) return filePath;
  const outputPath = filePath.replace(/[^/]*$/, 'md5_$&');
  const { success } = await modifyMD5({ inputPath: filePath, outputPath, background: true });
  const isDone = success && (await exists(outputPath));
  quietly(unlink(isDone ? filePath : outputPath));
  return isDone ? outputPath : filePath;
}
