import type {
  FFmpeg,
  FFmpegEvents,
  FFmpegResult,
  MediaInformation,
} from '@/platform/contracts/FFmpeg';
import { module } from '@/platform/module';
import { quietly } from '@/services/quietly';
import { generateUID } from './uid';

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
  /** A value of `ffmpeg.moment()`; when everything was cancelled after it, the run does not begin. */
  since?: number;
  onStatistics?(report: Statistics): void;
  onLog?(entry: LogEntry): void;
}

// Every phone has it; a unit test of a screen may run without a phone.
const phone = module<FFmpeg, FFmpegEvents>('FFmpeg')!;
const running = new Map<string, FFmpegRunOptions & { logs: LogEntry[] }>();
let everyReport: ((report: Statistics) => void) | undefined;
let timesCancelled = 0;

if (phone) {
  quietly(phone.setLogLevel('error'));
  phone.on('ffmpeg_statistics', ({ id, ...report }) => {
    const run = running.get(id);
    // A download must not move the progress of whatever the user waits for.
    if (!run?.background) everyReport?.(report);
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
    const { id = generateUID(), background = false, since = timesCancelled } = options;
    const mayBegin = background || since === timesCancelled;
    const logs: LogEntry[] = [];
    running.set(id, { ...options, logs });
    try {
      const result = mayBegin ? await phone.run(id, args) : cancelledBefore;
      const { returnCode } = result;
      return { ...result, logs, succeeded: returnCode === 0, cancelled: returnCode === 255 };
    } finally {
      running.delete(id);
    }
  },

  /** The one listener to the reports of all runs but those in the background; a later one takes its place. */
  onStatistics(listener: ((report: Statistics) => void) | undefined): void {
    everyReport = listener;
  },

  cancel(id: string): void {
    quietly(phone.cancel(id));
  },

  cancelAll(): void {
    timesCancelled++;
    for (const [id, { background }] of running) if (!background) ffmpeg.cancel(id);
  },

  moment: (): number => timesCancelled,

  /** Null when the source is no medium. */
  mediaInformation: (source: string): Promise<MediaInformation | null> =>
    phone.mediaInformation(source),
};

export const cancelFFmpegSession = (id: string): void => ffmpeg.cancel(id);

/** Ends every run but those in the background. */
export const cancelAllFFmpegSessions = (): void => ffmpeg.cancelAll();
