import { isStorageFull } from '@/services/storageFull';
import { withoutQueries } from '@/services/webAddresses';
import { stat } from './files';
import { EmptyOutputError } from './outputErrors';
import { type FFmpegRun, type FFmpegRunOptions, ffmpeg } from './runner';
import { writeAtomically } from './writeAtomically';

export interface ExecuteOptions extends FFmpegRunOptions {
  /** Called with the milliseconds of output written so far. */
  onProgress?(milliseconds: number): void;
  /** Called once a file made by `produce` is at its final path. */
  onWritten?(path: string, result: WrittenFile): void;
}

/** Data on the written file, taken from FFmpeg's log to avoid probing it. */
export interface WrittenFile {
  /** Codecs of the video and the audio streams. */
  pictures: string[];
  sounds: string[];
  /** The end of the shortest or of the longest stream, depending on FFmpeg's version. */
  seconds: number;
}

/** A failed or cancelled run. The message may be shown to the user. */
export class FFmpegError extends Error {
  constructor(
    message: string,
    readonly cancelled: boolean,
  ) {
    super(message);
    this.name = 'FFmpegError';
  }
}

/** Whether an operation was stopped by the user or the app, which is not a failure. */
export const isCancelled = (error: unknown): boolean =>
  error instanceof FFmpegError && error.cancelled;

export const logLines = (run: FFmpegRun): string[] =>
  run.logs
    .flatMap(({ message }) => message.split('\n'))
    .filter((line) => line.trim())
    .map(withoutQueries);

function failureOf(run: FFmpegRun, summary: string): FFmpegError {
  const trace = run.failStackTrace ? [run.failStackTrace] : [];
  const log = ['--- FFmpeg 日志(尾部) ---', ...logLines(run).slice(-30)];
  return new FFmpegError(withoutQueries([summary, ...trace, ...log].join('\n')), run.cancelled);
}

export async function execute(args: string[], options: ExecuteOptions = {}): Promise<void> {
  await runToSuccess(args, options);
}

async function runToSuccess(
  args: string[],
  { onProgress, ...options }: ExecuteOptions,
): Promise<FFmpegRun> {
  const run = await ffmpeg.run(args, {
    ...options,
    onStatistics(report) {
      options.onStatistics?.(report);
      onProgress?.(report.time);
    },
  });
  if (run.succeeded) return run;
  const { state, returnCode } = run;
  throw failureOf(
    run,
    onProgress
      ? `FFmpeg execution failed (state=${state}, code=${returnCode})`
      : `FFmpeg failed with state ${state} and code ${returnCode}`,
  );
}

/**
 * Runs the first command and, if it fails, the next ones in turn, unless the run was cancelled or the
 * storage is full.
 */
export async function executeWithFallback(
  [args = [], ...fallbacks]: string[][],
  options: ExecuteOptions = {},
): Promise<FFmpegRun> {
  try {
    return await runToSuccess(args, options);
  } catch (error) {
    if (isCancelled(error) || isStorageFull(error) || !fallbacks.length) throw error;
    return executeWithFallback(fallbacks, options);
  }
}

/** Runs a command that writes a file, which appears at `outputPath` only once it is complete. */
export const produce = (
  outputPath: string,
  command: (output: string) => string[],
  options?: ExecuteOptions,
): Promise<void> => produceWithFallback(outputPath, (output) => [command(output)], options);

/** Codecs of one stream type, as listed in FFmpeg's log below "Output". */
const codecsOf = (output: string, kind: string): string[] =>
  [...output.matchAll(new RegExp(`^ *Stream #0:\\d+.*?: ${kind}: (\\w+)`, 'gm'))].map(
    ([, codec = '']) => codec,
  );

/** Like `produce`, with fallback commands that are tried if the first one fails. */
export async function produceWithFallback(
  outputPath: string,
  commands: (output: string) => string[][],
  options?: ExecuteOptions,
): Promise<void> {
  let written: WrittenFile | undefined;
  await writeAtomically(outputPath, async (part) => {
    let [time, frames] = [0, 0];
    const { output } = await executeWithFallback(commands(part), {
      ...options,
      onStatistics(report) {
        ({ time, frames } = report);
        options?.onStatistics?.(report);
      },
    });
    const streams = output.slice(output.lastIndexOf('Output #0'));
    const [pictures, sounds] = ['Video', 'Audio'].map((kind) => codecsOf(streams, kind));
    // For a range after the end of the input, FFmpeg writes an empty file, or one with sound only,
    // and reports success. `time` also stays 0 for a still picture, and for a video of very few
    // frames.
    const lacksPicture = !!pictures!.length && !frames;
    const lacksSound = !pictures!.length && !!sounds!.length && !time;
    if (lacksPicture || lacksSound || (!time && !frames && (await isEmptyOutput(part))))
      throw new EmptyOutputError('输出内容为空');
    written = { pictures: pictures!, sounds: sounds!, seconds: time / 1000 };
  });
  if (written) options?.onWritten?.(outputPath, written);
}

/** Bytes. A larger file cannot consist of headers alone, which saves a run of ffprobe (0.1 s). */
const SURELY_NOT_EMPTY = 4096;

export async function isEmptyOutput(path: string): Promise<boolean> {
  const size = await stat(path).catch(() => 0);
  return size < SURELY_NOT_EMPTY && !(await ffmpeg.mediaInformation(path));
}
