import type {
  FFmpeg,
  FFmpegEvents,
  FFmpegResult,
  MediaInformation,
} from '@/platform/contracts/FFmpeg';
import { module } from '@/platform/module';
import { quietly } from '@/services/quietly';
import { generateUID } from './names';

type Statistics = Omit<FFmpegEvents['ffmpeg_statistics'], 'id'>;
type LogEntry = Omit<FFmpegEvents['ffmpeg_log'], 'id'>;

export interface FFmpegRun extends FFmpegResult {
  succeeded: boolean;
  /** Stopped by the app, which is not a failure. */
  cancelled: boolean;
  logs: LogEntry[];
}

export interface FFmpegRunOptions {
  /** Id to cancel this run by; random by default. */
  id?: string;
  /** The run continues when the user leaves the screen, like a download. `cancelAll` skips it. */
  background?: boolean;
  /** A value of `ffmpeg.generation()`. The run does not start if `cancelAll` was called since. */
  since?: number;
  /** Cancels the run, or prevents it from starting. Each screen uses this for its own runs. */
  signal?: AbortSignal;
  onStatistics?(report: Statistics): void;
  onLog?(entry: LogEntry): void;
}

// Exists on every phone; only undefined in unit tests without a phone.
const phone = module<FFmpeg, FFmpegEvents>('FFmpeg')!;
const running = new Map<string, FFmpegRunOptions & { logs: LogEntry[] }>();
let statisticsListener: ((report: Statistics) => void) | undefined;
let generation = 0;

if (phone) {
  quietly(phone.setLogLevel('error'));
  phone.on('ffmpeg_statistics', ({ id, ...report }) => {
    const run = running.get(id);
    // The progress of a background download must not show as that of the user's current task.
    if (!run?.background) statisticsListener?.(report);
    run?.onStatistics?.(report);
  });
  phone.on('ffmpeg_log', ({ id, ...entry }) => {
    const run = running.get(id);
    run?.logs.push(entry);
    run?.onLog?.(entry);
  });
}

const cancelledBefore: FFmpegResult = { returnCode: 255, state: 'COMPLETED', output: '' };

/** Runs FFmpeg on the phone. */
export const ffmpeg = {
  /**
   * Resolves when the run has ended, even if it failed. Each path or filter is one argument;
   * nothing needs shell quoting.
   */
  async run(args: string[], options: FFmpegRunOptions = {}): Promise<FFmpegRun> {
    const { id = generateUID(), background = false, since = generation, signal } = options;
    const mayBegin = (background || since === generation) && !signal?.aborted;
    const cancel = () => ffmpeg.cancel(id);
    signal?.addEventListener('abort', cancel);
    const logs: LogEntry[] = [];
    running.set(id, { ...options, logs });
    try {
      const result = mayBegin ? await phone.run(id, args) : cancelledBefore;
      const { returnCode } = result;
      // If the disk runs full while the end of the file is written, FFmpeg still exits with 0.
      const succeeded =
        returnCode === 0 &&
        !/: (No space left on device|Disk quota exceeded)$/m.test(result.output);
      return { ...result, logs, succeeded, cancelled: returnCode === 255 };
    } finally {
      running.delete(id);
      signal?.removeEventListener('abort', cancel);
    }
  },

  /** Sets the only listener for the progress of all runs, except those in the background. */
  onStatistics(listener: ((report: Statistics) => void) | undefined): void {
    statisticsListener = listener;
  },

  cancel(id: string): void {
    quietly(phone.cancel(id));
  },

  cancelAll(): void {
    generation++;
    for (const [id, { background }] of running) if (!background) ffmpeg.cancel(id);
  },

  /** Incremented by each `cancelAll`. */
  generation: (): number => generation,

  /** Returns null if the source is not media. */
  mediaInformation: (source: string): Promise<MediaInformation | null> =>
    phone.mediaInformation(source),
};

export const cancelFFmpegSession = (id: string): void => ffmpeg.cancel(id);

/** Cancels all runs, except those in the background. */
export const cancelAllFFmpegSessions = (): void => ffmpeg.cancelAll();
