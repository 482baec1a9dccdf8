import type { ChildProcess } from 'node:child_process';
import { constants, setPriority } from 'node:os';
import type { FFmpegLogLevel, FFmpegResult } from '../../../src/platform/contracts/FFmpeg.ts';
import { startChild } from '../children.ts';
import { logReader, type Progress, progressReader } from './log.ts';
import { prepare } from './prepare.ts';
import { ffmpeg, missing } from './programs.ts';
import { withScratch } from './scratch.ts';

const reporting = [
  ...['-hide_banner', '-nostdin', '-loglevel', 'level+info'],
  ...['-nostats', '-progress', 'pipe:1', '-stats_period', '0.25'],
];
/**
 * Has glibc keep freed memory. Otherwise copying the packets of a large video returns them to the
 * system and requests them again, which can take as long as the copying itself.
 */
const keepingMemory = {
  MALLOC_TRIM_THRESHOLD_: `${16 << 20}`,
  MALLOC_MMAP_THRESHOLD_: `${4 << 20}`,
};
/** Limit of the kept log, so that endless warnings do not fill the memory. */
const longestOutput = 16 << 20;

interface Run {
  child?: ChildProcess;
  cancelled: boolean;
}
const running = new Map<string, Run>();

interface RunOptions {
  /** Runs at low priority, because no user waits for it. */
  inBackground?: boolean;
  onLog?(level: FFmpegLogLevel, message: string): void;
  onProgress?(progress: Progress): void;
}

/** Runs FFmpeg and resolves when it has ended; never rejects. */
export async function runFFmpeg(
  id: string,
  args: string[],
  { inBackground, onLog, onProgress }: RunOptions = {},
): Promise<FFmpegResult> {
  const run: Run = { cancelled: false };
  running.set(id, run);
  let output = '';
  try {
    const code = await withScratch(async (scratch) => {
      const prepared = await prepare(args, scratch);
      if (run.cancelled) return null;
      return new Promise<number | null>((resolve, reject) => {
        const child = startChild(ffmpeg, [...reporting, ...prepared], {
          cwd: scratch,
          env: { ...process.env, ...keepingMemory },
          stdio: ['ignore', 'pipe', 'pipe'],
          windowsHide: true,
        });
        run.child = child;
        if (inBackground && child.pid) setPriority(child.pid, constants.priority.PRIORITY_LOW);
        const log = logReader((level, message) => {
          if (output.length < longestOutput) output += `${message}\n`;
          onLog?.(level, message);
        });
        const progress = progressReader((report) => onProgress?.(report));
        child.stderr!.setEncoding('utf8').on('data', log.read).on('end', log.end);
        child.stdout!.setEncoding('utf8').on('data', progress.read);
        child.on('error', reject);
        child.on('close', resolve);
      });
    });
    // Newer versions of FFmpeg exit with any number on failure, even 255.
    const returnCode = code === 0 ? 0 : run.cancelled ? 255 : 1;
    return { returnCode, state: 'COMPLETED', output };
  } catch (error) {
    const { code, message } = error as NodeJS.ErrnoException;
    const isMissing = code === 'ENOENT' && !run.child?.pid && message.startsWith('spawn');
    const failStackTrace = isMissing ? missing : message;
    return { returnCode: 1, state: 'FAILED', output, failStackTrace };
  } finally {
    if (running.get(id) === run) running.delete(id);
  }
}

/** Asks FFmpeg to stop, so that it can close its files; kills it after 3 seconds. */
export function cancelFFmpeg(id: string): void {
  const run = running.get(id);
  if (!run) return;
  run.cancelled = true;
  run.child?.kill('SIGTERM');
  setTimeout(() => run.child?.kill('SIGKILL'), 3000).unref();
}
