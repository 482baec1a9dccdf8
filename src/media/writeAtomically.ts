import { fileSystem } from '@/platform/fileSystem';
import { extensionOf, folderOf, generateUID } from './names';

/** Everything seemed to go well, yet there is nothing, or a file with nothing in it. */
export class NoOutputError extends Error {}

/** The file is there, but holds nothing. */
export class EmptyOutputError extends NoOutputError {}

/**
 * Lets `write` make the file under a name beside `path` and puts it in place when it is complete,
 * so that nobody ever meets half a file. The extension stays, since it tells FFmpeg the format.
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
