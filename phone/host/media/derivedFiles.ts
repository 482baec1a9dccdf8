import { createHash, randomUUID } from 'node:crypto';
import { mkdir, rename, rm, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { limitConcurrency } from '../../../src/platform/limitConcurrency.web.ts';
import { exists } from '../exists.ts';
import { fail } from '../fail.ts';
import { cancelFFmpeg, runFFmpeg } from '../ffmpeg/run.ts';
import { folders, systemDir } from '../folder.ts';

interface Kind {
  /** Its folder among those of the phone itself. */
  name: string;
  extension: string;
  /** How many are made at once; the others wait in line. */
  atOnce: number;
  /** How FFmpeg reads the source. */
  input?(source: string): string[] | Promise<string[]>;
  /** What FFmpeg does between the source and the file. */
  options(source: string): string[] | Promise<string[]>;
}

interface Job {
  path: Promise<string>;
  /** Number of requests that still wait for the file. */
  waiting: number;
  stop: AbortController;
}

const whenAborted = (signal: AbortSignal): Promise<never> =>
  new Promise((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason));
  });

/**
 * Files that FFmpeg makes from others, cached. Each is made once, and only while a request waits
 * for it.
 */
export function derivedFiles({ name, extension, atOnce, input = () => [], options }: Kind) {
  const folder = join(systemDir, name);
  const jobs = new Map<string, Job>();
  const inLine = limitConcurrency(atOnce);

  async function make(source: string, path: string, stop: AbortSignal): Promise<string> {
    const id = randomUUID();
    const draft = join(folders.cacheDir, `${id}${extension}`);
    stop.addEventListener('abort', () => cancelFFmpeg(id));
    const { returnCode } = await inLine(async () => {
      const [before, after] = [await input(source), await options(source)];
      stop.throwIfAborted();
      return runFFmpeg(id, [...before, '-i', source, ...after, '-y', draft]);
    }, stop);
    if (returnCode) {
      await rm(draft, { force: true });
      throw fail('ENOENT', `Nothing to be made of ${source}`);
    }
    await mkdir(folder, { recursive: true });
    await rename(draft, path);
    return path;
  }

  function begin(source: string, path: string): Job {
    const stop = new AbortController();
    const job = { path: make(source, path, stop.signal), waiting: 0, stop };
    const forget = () => jobs.get(path) === job && jobs.delete(path);
    job.path.then(forget, forget);
    jobs.set(path, job);
    return job;
  }

  /** `gone` aborts when its request is closed; when no other request waits, FFmpeg is cancelled. */
  return async (source: string, gone = new AbortController().signal): Promise<string> => {
    const { size, mtimeMs } = await stat(source);
    const id = createHash('md5').update(`${source} ${size} ${mtimeMs}`).digest('hex');
    const path = join(folder, `${id}${extension}`);
    if (await exists(path)) return path;
    gone.throwIfAborted();
    const job = jobs.get(path) ?? begin(source, path);
    job.waiting++;
    try {
      return await Promise.race([job.path, whenAborted(gone)]);
    } finally {
      if (!--job.waiting) {
        jobs.delete(path);
        job.stop.abort();
      }
    }
  };
}
