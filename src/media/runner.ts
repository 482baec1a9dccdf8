import type { FFmpegEvents, FFmpegResult, MediaInformation } from '@/platform/contracts/FFmpeg';
import { isUsableSound, READING_ON, withKnownDurations } from '@/platform/mediaStreams';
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
  /** Cancels the run, or prevents it from starting. Whoever starts something long owns one. */
  signal?: AbortSignal;
  onStatistics?(report: Statistics): void;
}

// Exists on every phone; only undefined in unit tests without a phone.
const phone = module('FFmpeg')!;
const running = new Map<string, FFmpegRunOptions & { logs: LogEntry[] }>();

if (phone) {
  quietly(phone.setLogLevel('error'));
  phone.on('ffmpeg_statistics', ({ id, ...report }) => {
    running.get(id)?.onStatistics?.(report);
  });
  phone.on('ffmpeg_log', ({ id, ...entry }) => {
    running.get(id)?.logs.push(entry);
  });
}

/** Sources whose picture or sound begins late. */
const late = new Set<string>();

const readingOn = (args: string[]) =>
  args.flatMap((arg, i) => (arg === '-i' && late.has(args[i + 1]!) ? [...READING_ON, arg] : arg));

/** How many tracks of an MPEG stream FFmpeg has found nothing in. */
const emptyTracks = ({ format, streams }: MediaInformation): number =>
  /^mpeg(ts)?$/.test(format.format_name ?? '')
    ? streams.filter(
        (stream) =>
          (stream.codec_type === 'audio' && !isUsableSound(stream)) ||
          (stream.codec_type === 'video' && !stream.width),
      ).length
    : 0;

const cancelledBefore: FFmpegResult = { returnCode: 255, state: 'COMPLETED', output: '' };

/** Runs FFmpeg on the phone. */
export const ffmpeg = {
  /**
   * Resolves when the run has ended, even if it failed. Each path or filter is one argument;
   * nothing needs shell quoting.
   */
  async run(args: string[], options: FFmpegRunOptions = {}): Promise<FFmpegRun> {
    const { signal } = options;
    const id = generateUID();
    const cancel = () => quietly(phone.cancel(id));
    signal?.addEventListener('abort', cancel);
    const logs: LogEntry[] = [];
    running.set(id, { ...options, logs });
    try {
      const result = signal?.aborted ? cancelledBefore : await phone.run(id, readingOn(args));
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

  /** Returns null if the source is not media. */
  async mediaInformation(source: string): Promise<MediaInformation | null> {
    let found = await phone.mediaInformation(source);
    if (found && emptyTracks(found)) {
      const more = await phone.mediaInformation(source, true);
      // Television also declares tracks that stay empty.
      if (more && emptyTracks(more) < emptyTracks(found)) {
        late.add(source);
        found = more;
      }
    }
    return found && withKnownDurations(found);
  },
};
