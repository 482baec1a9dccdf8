import { randomUUID } from 'node:crypto';
import { readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { fail } from './fail.ts';
import { runFFmpeg } from './ffmpeg/run.ts';
import { folders } from './folder.ts';

/**
 * Runs FFmpeg with these arguments and returns the picture that it writes, in the extension's
 * format.
 */
export async function convertPicture(args: string[], extension: string): Promise<Buffer> {
  const id = randomUUID();
  const draft = join(folders.tempDir, `${id}${extension}`);
  try {
    const { returnCode } = await runFFmpeg(id, [...args, '-frames:v', '1', '-y', draft]);
    if (returnCode) throw fail('NO_PICTURE', 'Not a picture');
    return await readFile(draft);
  } finally {
    await rm(draft, { force: true });
  }
}
