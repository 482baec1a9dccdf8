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
  /** Ended by the app, which is no failure. */
  cancelled: boolean;
  logs: LogEntry[];
}

export interface FFmpegRunOptions {
  /** To cancel this run by; made up when absent. */
  id?: string;
  /** A run that goes on while the user leaves the screen, like a download: only its own id ends it. */
  background?: boolean;
  /** A value of `ffmpeg.generation()`; when everything was cancelled after it, the run does not begin. */
  since?: number;
  /** Ends the run, or keeps it from beginning; a screen ends its own runs by it. */
  signal?: AbortSignal;
  onStatistics?(report: Statistics): void;
  onLog?(entry: LogEntry): void;
}

// Every phone has it; a unit test of a screen may run without a phone.
const phone = module<FFmpeg, FFmpegEvents>('FFmpeg')!;
const running = new Map<string, FFmpegRunOptions & { logs: LogEntry[] }>();
let statisticsListener: ((report: Statistics) => void) | undefined;
let generation = 0;

if (phone) {
  quietly(phone.setLogLevel('error'));
  phone.on('ffmpeg_statistics', ({ id, ...report }) => {
    const run = running.get(id);
    // A download must not move the progress of whatever the user waits for.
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

/** FFmpeg of the phone, for the operations here and for screens with commands of their own. */
export const ffmpeg = {
  /** Resolves when the run has ended, however it ended. Each path and filter is one whole argument. */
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
      // A disk that fills up while the end of the file is written does not change FFmpeg's code.
      const succeeded =
        returnCode === 0 &&
        !/: (No space left on device|Disk quota exceeded)$/m.test(result.output);
      return { ...result, logs, succeeded, cancelled: returnCode === 255 };
    } finally {
      running.delete(id);
      signal?.removeEventListener('abort', cancel);
    }
  },

  /** The one listener to the reports of all runs but those in the background; a later one takes its place. */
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

  /** Goes up each time everything is cancelled. */
  generation: (): number => generation,

  /** Null when the source is no medium. */
  mediaInformation: (source: string): Promise<MediaInformation | null> =>
    phone.mediaInformation(source),
};

export const cancelFFmpegSession = (id: string): void => ffmpeg.cancel(id);

/** Ends every run but those in the background. */
export const cancelAllFFmpegSessions = (): void => ffmpeg.cancelAll();
