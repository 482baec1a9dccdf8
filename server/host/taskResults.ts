import { existsSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { writeFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { readablePicture } from '../../phone/host/ffmpeg/picture.ts';
import { limitConcurrency } from '../../src/platform/limitConcurrency.web.ts';
import { runFFmpeg } from '../media/make.ts';
import { address } from './address.ts';
import { folder } from './folder.ts';
import { logError } from './logError.ts';

/** Functions for creating the files of a task. */
export interface TaskFiles {
  /** Copies an upload or a sample of this server, and returns the path. */
  fetchSource(url: unknown): Promise<string>;
  /** Returns the path for a file name. */
  pathOf(name: string): string;
  /** Runs FFmpeg with these arguments and that output name. Returns the URL of the file. */
  produce(name: string, args: string[]): Promise<string>;
}

/** The app shows its message to the user. */
export class TaskFailure extends Error {}

export type TaskResult<Result> = { result: Result } | { reason: string };

const working = new Map<string, Promise<void>>();
/** Hundreds of tasks at once would leave no time for requests. */
const inLine = limitConcurrency(4);
const folderOf = (taskId: string) => folder(`results/${taskId}`);
const resultFile = (taskId: string) => join(folderOf(taskId), 'result.json');

/** The app's URLs of uploads contain the bucket: "https://bucket.endpoint/key". */
export const servedAt = (url: string) =>
  url.replace(/^https:\/\/([\w-]+)\.(localhost:\d+)\//, 'http://$2/oss/$1/');

function filesOf(taskId: string): TaskFiles {
  let sources = 0;
  return {
    async fetchSource(url) {
      const source = servedAt(String(url));
      const answer = source.startsWith(`${address}/`) ? await fetch(source) : undefined;
      if (!answer?.ok) throw new TaskFailure('无法读取素材文件');
      const name = `source-${++sources}${extname(new URL(answer.url).pathname)}`;
      const path = join(folderOf(taskId), name);
      await writeFile(path, Buffer.from(await answer.arrayBuffer()));
      return readablePicture(path, folderOf(taskId));
    },
    pathOf: (name) => join(folderOf(taskId), name),
    async produce(name, args) {
      await runFFmpeg(['-v', 'error', '-y', ...args, join(folderOf(taskId), name)]);
      return `${address}/results/${taskId}/${name}`;
    },
  };
}

type Work<Result> = (files: TaskFiles) => Result | Promise<Result>;

async function settle<Result>(taskId: string, work: Work<Result>): Promise<void> {
  let settled: TaskResult<Result>;
  try {
    settled = { result: await work(filesOf(taskId)) };
  } catch (error) {
    if (!(error instanceof TaskFailure)) logError(`Task ${taskId}`, error);
    settled = { reason: error instanceof TaskFailure ? error.message : '素材无法处理' };
  }
  const file = resultFile(taskId);
  writeFileSync(`${file}.new`, JSON.stringify(settled));
  renameSync(`${file}.new`, file);
}

/**
 * Does the work unless it is finished or in progress. Restarts work that was interrupted by a
 * restart of the server.
 */
export function ensureResult<Result>(taskId: string, work: Work<Result>): Promise<void> {
  if (!working.has(taskId) && !existsSync(resultFile(taskId))) {
    const settling = inLine(() => settle(taskId, work)).finally(() => working.delete(taskId));
    working.set(taskId, settling);
  }
  return working.get(taskId) ?? Promise.resolve();
}

export function readResult<Result>(taskId: string): TaskResult<Result> | undefined {
  const file = resultFile(taskId);
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : undefined;
}

export async function removeResult(taskId: string): Promise<void> {
  await working.get(taskId);
  rmSync(folderOf(taskId), { recursive: true, force: true });
}
