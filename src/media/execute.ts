import { withoutQueries } from '@/services/webAddresses';
import { stat } from './files';
import { type FFmpegRun, type FFmpegRunOptions, ffmpeg } from './runner';
import { EmptyOutputError, writeAtomically } from './writeAtomically';

export interface ExecuteOptions extends Omit<FFmpegRunOptions, 'onLog'> {
  /** Milliseconds of output so far. */
  onProgress?(milliseconds: number): void;
  /** A file of `produce` is in its place. */
  onWritten?(path: string, result: WrittenFile): void;
}

/** What FFmpeg tells of the file that it has written, which spares a probe. */
export interface WrittenFile {
  /** The codecs of its streams. */
  pictures: string[];
  sounds: string[];
  /** Newer versions of FFmpeg tell when the first of the streams ends, older ones when the last does. */
  seconds: number;
}

/** Why a run did not succeed; its message may reach the user. */
export class FFmpegError extends Error {
  constructor(
    message: string,
    readonly cancelled: boolean,
  ) {
    super(message);
    this.name = 'FFmpegError';
  }
}

/** Whether an operation ended because the user (or the app) stopped it, which is no failure. */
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

/** For work of several steps: a cancel between two of them keeps the later ones from beginning. */
export const startingNow = <Options extends ExecuteOptions>(options: Options): Options => ({
  ...options,
  since: options.since ?? ffmpeg.generation(),
});

/** Tries the next command when one fails, but not when it was cancelled. */
export async function executeWithFallback(
  [args = [], ...fallbacks]: string[][],
  options: ExecuteOptions = {},
): Promise<FFmpegRun> {
  const once = startingNow(options);
  try {
    return await runToSuccess(args, once);
  } catch (error) {
    if (isCancelled(error) || !fallbacks.length) throw error;
    return executeWithFallback(fallbacks, once);
  }
}

/**
 * Runs a command whose result appears at `outputPath` when it is complete. `options` may be those of
 * an operation: what concerns no run is left aside.
 */
export const produce = (
  outputPath: string,
  command: (output: string) => string[],
  options?: ExecuteOptions,
): Promise<void> => produceWithFallback(outputPath, (output) => [command(output)], options);

/** The codecs of one kind of stream, as the log lists them below its output. */
const codecsOf = (output: string, kind: string): string[] =>
  [...output.matchAll(new RegExp(`^ *Stream #0:\\d+.*?: ${kind}: (\\w+)`, 'gm'))].map(
    ([, codec = '']) => codec,
  );

/** The same with several commands, of which the first that succeeds counts. */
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
    // A range behind the end gives a file with nothing in it, or with a sound alone, which FFmpeg calls a
    // success. The time stays 0 for a still, and for a video of very few frames.
    const lacksPicture = !!pictures!.length && !frames;
    if (lacksPicture || (!time && !frames && (await isEmptyOutput(part))))
      throw new EmptyOutputError('输出内容为空');
    written = { pictures: pictures!, sounds: sounds!, seconds: time / 1000 };
  });
  if (written) options?.onWritten?.(outputPath, written);
}

/** Bytes that headers alone do not reach. A probe takes a tenth of a second, so larger files get none. */
const SURELY_NOT_EMPTY = 4096;

export async function isEmptyOutput(path: string): Promise<boolean> {
  const size = await stat(path).catch(() => 0);
  return size < SURELY_NOT_EMPTY && !(await ffmpeg.mediaInformation(path));
}
