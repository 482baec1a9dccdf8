import { createHash } from 'node:crypto';
import { mkdir, rename, rm, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { atMost } from './atMost.ts';
import { exists } from './exists.ts';
import { fail } from './fail.ts';
import { runFFmpeg } from './ffmpeg/run.ts';
import { folders, systemDir } from './folder.ts';

interface Kind {
  /** Its folder among those of the phone itself. */
  name: string;
  extension: string;
  /** How many are made at once; the others wait in line. */
  atOnce: number;
  /** What FFmpeg does between the source and the file. */
  options(source: string): string[] | Promise<string[]>;
}

/** Files that are made of others, once and only when somebody asks for them. */
export function derivedFiles({ name, extension, atOnce, options }: Kind) {
  const folder = join(systemDir, name);
  const underWay = new Map<string, Promise<string>>();
  const inLine = atMost(atOnce);

  async function make(source: string, id: string, path: string): Promise<string> {
    const draft = join(folders.cacheDir, `${id}${extension}`);
    const { returnCode } = await inLine(async () =>
      runFFmpeg(id, ['-i', source, ...(await options(source)), '-y', draft]),
    );
    if (returnCode) {
      await rm(draft, { force: true });
      throw fail('ENOENT', `Nothing to be made of ${source}`);
    }
    await mkdir(folder, { recursive: true });
    await rename(draft, path);
    return path;
  }

  return async (source: string): Promise<string> => {
    const { size, mtimeMs } = await stat(source);
    const id = createHash('md5').update(`${source} ${size} ${mtimeMs}`).digest('hex');
    const path = join(folder, `${id}${extension}`);
    if (await exists(path)) return path;
    const making =
      underWay.get(path) ?? make(source, id, path).finally(() => underWay.delete(path));
    underWay.set(path, making);
    return making;
  };
}
