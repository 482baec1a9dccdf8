// Must be imported first, so that the app finds the phone.
import '@/media/testing/phone';

import { appendFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { expect, vi } from 'vitest';
import { ffmpeg } from '@/media';
import { cacheDir } from '@/media/testing/phone';
import { drawOverlaysWith } from '@/services/overlays';
import type { ExportJob } from '../export/exportJob';
import { ToolExport } from '../export/ToolExport';
import { type InputKind, VIDEO } from '../visit/inputKinds';
import { ToolVisit } from '../visit/ToolVisit';

const filesBelow = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));

/** Returns a function that lists the new files in these folders of the phone. */
export function watchFolders(...folders: string[]): () => string[] {
  const phoneDir = join(cacheDir, '..');
  const isWatched = (path: string) => folders.some((one) => path.startsWith(join(phoneDir, one)));
  const list = () => filesBelow(phoneDir).filter(isWatched).sort();
  const before = new Set(list());
  return () => list().filter((path) => !before.has(path));
}

/** Records toasts from now on, e.g. as "success: 已保存到相册". */
export function recordToasts(): string[] {
  const toasts: string[] = [];
  drawOverlaysWith({ showToast: (text, options) => toasts.push(`${options?.type}: ${text}`) });
  return toasts;
}

/**
 * Measures how many milliseconds `work` takes, and for how many of them FFmpeg runs. Also returns
 * the runs that leaving the tool would not stop.
 */
async function watchRuns(work: () => Promise<unknown>) {
  const { run } = ffmpeg;
  const unowned: string[] = [];
  let [running, since, inFFmpeg] = [0, 0, 0];
  const spy = vi.spyOn(ffmpeg, 'run').mockImplementation(async (args, options) => {
    // Probing a file takes a moment and its result is shared, so no tool owns that. Only for a
    // colour profile it writes a file, of 16 pixels.
    const isProbe = args.at(-1) === '-' || args.includes('scale=16:16');
    if (!options?.signal && !isProbe) unowned.push(args.join(' '));
    if (!running++) since = performance.now();
    const result = await run(args, options);
    if (!--running) inFFmpeg += performance.now() - since;
    return result;
  });
  const start = performance.now();
  await work().finally(() => spy.mockRestore());
  return { total: performance.now() - start, inFFmpeg, unowned };
}

/**
 * Exports like a tool's screen and leaves the tool. Fails if a run doesn't use the job's `signal`,
 * or if a work file remains.
 */
export async function runJob(job: ExportJob, uris: string | string[], kind: InputKind = VIDEO) {
  const [delivered, inCache] = [watchFolders('DCIM', 'Download'), watchFolders('cache')];
  const toasts = recordToasts();
  const visit = new ToolVisit(kind);
  const inputs = [uris].flat().map((uri) => visit.input(uri));
  // A tool does this while the user is choosing.
  await Promise.all(inputs.map((input) => input.describe()));

  let output: string | undefined;
  const { unowned, ...times } = await watchRuns(async () => {
    output = await new ToolExport(visit).run(job, inputs);
  });
  const { EXPORT_TIMES } = process.env;
  if (EXPORT_TIMES && output) {
    appendFileSync(EXPORT_TIMES, `${JSON.stringify({ name: job.name, ...times })}\n`);
  }
  expect(unowned, 'runs without the signal').toEqual([]);

  visit.close();
  await expect.poll(() => inCache().filter((path) => path !== output)).toEqual([]);
  const files = delivered();
  return {
    toast: toasts.at(-1),
    /** New files in the album and the public folders. */
    files,
    /** The first of them, or else the returned file; '' if there is none. */
    file: files[0] ?? output ?? '',
  };
}

export const SAVED = 'success: 已保存到相册';
