import { copyAtomically, extensionOf, ffmpeg, isEmptyOutput } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { withoutPlaylists, writeCommand } from './command';
import { startLimits } from './limits';

/** File paths by placeholder. */
export type Paths = Record<string, string>;

export interface RunResult {
  success: boolean;
  error?: string;
  logs?: string;
}

interface Files {
  inputs: Paths;
  outputs: Paths;
  /** The run fails if this file was not written. */
  expected?: string;
  /** Folder of all other files in the command. */
  folder: string;
}

interface Options {
  /** Expected duration in seconds, to calculate the progress. */
  duration?: number;
  /** Total duration of all media in seconds. */
  mediaDuration: number;
  signal: AbortSignal;
  onProgress(percent: number): void;
}

/** Replaces the placeholders by paths. If a filter could write to an input file, it gets a copy. */
async function fillIn(args: string[], { inputs, outputs, folder }: Files): Promise<string[]> {
  const copies: [from: string, to: string][] = [];
  const command = writeCommand(args, (name, use) => {
    if (name.startsWith('/')) return name;
    const input = inputs[name];
    if (!input) return outputs[name] ?? `${folder}/${name.replace(/[{}]/g, '')}`;
    if (use !== 'data') return input;
    const copy = `${folder}/copy_${copies.length}${extensionOf(input)}`;
    copies.push([input, copy]);
    return copy;
  });
  for (const [from, to] of copies) await copyAtomically(from, to);
  return command;
}

const ANIMATED_WEBP = /^RIFF.{4}WEBP.*ANMF/s;

/** FFmpeg can write animated WebP files, but most versions cannot read them. */
const isAnimatedWebP = async (path: string) =>
  ANIMATED_WEBP.test(String.fromCharCode(...(await fileSystem.readHead(path, 64))));

/** Has to run before any other probe, because a probe would follow a playlist, too. */
async function holdsMedia(path: string, signal: AbortSignal): Promise<boolean> {
  const open = ['-i', path, '-map', '0:0', '-c', 'copy', '-t', '0', '-f', 'null', '-'];
  const { succeeded } = await ffmpeg.run(withoutPlaylists(open), { signal });
  // FFmpeg also succeeds with an empty output, e.g. for a range after the end.
  if (succeeded) return !(await isEmptyOutput(path));
  return isAnimatedWebP(path).catch(() => false);
}

/** Runs validated arguments. Never rejects. */
export async function executeFFmpeg(
  args: string[],
  files: Files,
  { duration, mediaDuration, signal, onProgress }: Options,
): Promise<RunResult> {
  try {
    const limits = await startLimits(args, Math.max(duration ?? 0, mediaDuration), signal);
    const onStatistics = ({ time }: { time: number }) => {
      limits.written = time / 1000;
      if (duration && time > 0) onProgress(Math.min(99, Math.round(time / 10 / duration)));
    };
    const run = await fillIn(args, files)
      .then((command) => ffmpeg.run(command, { signal: limits.signal, onStatistics }))
      .finally(limits.stop);
    const { expected } = files;
    const success = run.succeeded && (!expected || (await holdsMedia(expected, signal)));
    if (signal.aborted) return { success: false, error: '用户取消' };
    if (limits.reached) return { success: false, error: limits.reached, logs: limits.reached };
    if (success) return { success };
    const lines = run.logs.slice(-10).map(({ message }) => message.trimEnd());
    const error = run.failStackTrace || run.output || 'FFmpeg 执行失败';
    return { success, error, logs: lines.filter(Boolean).join('\n') };
  } catch (error) {
    return { success: false, error: (error as Error).message || '执行异常' };
  }
}
