import { fileSystem } from '@/platform/fileSystem';
import { extensionOf, folderOf, generateUID } from './names';

/** An operation reported success, but its output file is missing or empty. */
export class NoOutputError extends Error {}

/** The output file exists, but is empty. */
export class EmptyOutputError extends NoOutputError {}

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
