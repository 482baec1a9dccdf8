import { fileSystem } from '@/platform/fileSystem';
import { extensionOf, folderOf, generateUID } from './names';
import { NoOutputError } from './outputErrors';

/**
 * Lets `write` create a temporary file next to `path`, and moves it there once it is complete. It
 * has the same extension, which tells FFmpeg the format.
 */
export async function writeAtomically(
  path: string,
  write: (part: string) => Promise<unknown>,
): Promise<void> {
  const part = `${folderOf(path)}part_${generateUID()}${extensionOf(path)}`;
  try {
    await write(part);
    if (!(await fileSystem.exists(part))) throw new NoOutputError('没有生成文件');
    await fileSystem.move(part, path);
  } catch (error) {
    await fileSystem.remove(part).catch(() => {});
    throw error;
  }
}
