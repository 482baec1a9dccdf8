import { ffmpeg, isEmptyOutput, unlink } from '@/media';
import { copyToCache } from '../media/mediaInfo';
import { withoutPlaylists } from './staysInside';

/** By placeholder. */
export type Paths = Record<string, string>;

export interface RunResult {
  success: boolean;
  error?: string;
  logs?: string;
}

interface Files {
  inputs: Paths;
  outputs: Paths;
  /** The output without which the run has failed. */
  expected?: string;
}

interface Options {
  /** Seconds that the progress is measured against. */
  duration?: number;
  signal: AbortSignal;
  onProgress(percent: number): void;
}

const PLACEHOLDER = /(\{\{\w+\}\})/;

export const cleanupTempOutputs = (paths: string[]) => Promise.allSettled(paths.map(unlink));

/**
 * Each mention in a filter gets a copy of its own: a filter would take signs in a name for syntax, and
 * might write to the file that is the user's, or that another filter reads.
 */
async function fillIn(args: string[], { inputs, outputs }: Files, copies: string[]) {
  const filled: string[] = [];
  for (const [index, argument] of args.entries()) {
    const isInput = args[index - 1] === '-i';
    let text = '';
    for (const piece of argument.split(PLACEHOLDER)) {
      const input = PLACEHOLDER.test(piece) ? inputs[piece] : undefined;
      if (!input) text += (PLACEHOLDER.test(piece) && outputs[piece]) || piece;
      else if (isInput && piece === argument) text += input;
      else {
        copies.push(await copyToCache(input));
        text += copies.at(-1);
      }
    }
    filled.push(text);
  }
  return filled;
}

/** Asked before anything probes the file, because a probe follows a playlist too. */
async function holdsMedia(path: string, signal: AbortSignal): Promise<boolean> {
  const open = ['-i', path, '-map', '0:0', '-c', 'copy', '-t', '0', '-f', 'null', '-'];
  const { succeeded } = await ffmpeg.run(withoutPlaylists(open), { signal });
  // FFmpeg calls it a success when a range behind the end leaves nothing to write.
  return succeeded && !(await isEmptyOutput(path));
}

/** Runs arguments that have passed the validator. Never rejects. */
export async function executeFFmpeg(
  args: string[],
  files: Files,
  { duration, signal, onProgress }: Options,
): Promise<RunResult> {
  const onStatistics = ({ time }: { time: number }) => {
    if (duration && time > 0) onProgress(Math.min(99, Math.round(time / 10 / duration)));
  };
  const copies: string[] = [];
  try {
    const filled = await fillIn(args, files, copies);
    const run = await ffmpeg.run(withoutPlaylists(filled), { signal, onStatistics });
    const { expected } = files;
    const success = run.succeeded && (!expected || (await holdsMedia(expected, signal)));
    if (signal.aborted) return { success: false, error: '用户取消' };
    if (success) return { success };
    const lines = run.logs.slice(-10).map(({ message }) => message.trimEnd());
    const error = run.failStackTrace || run.output || 'FFmpeg 执行失败';
    return { success, error, logs: lines.filter(Boolean).join('\n') };
  } catch (error) {
    return { success: false, error: (error as Error).message || '执行异常' };
  } finally {
    await cleanupTempOutputs(copies);
  }
}
