import { FFmpegError, logLines } from '../execute';
import { type FFmpegRun, ffmpeg } from '../runner';
import { generateUID } from '../uid';
import { writeWhole } from '../writeWhole';

export interface M3u8Statistics {
  /** 0 to 0.999; -1 when nobody knows how long it is. */
  progress: number;
  /** Bytes. */
  size: number;
  bytesPerSecond: number;
  timeMs: number;
}

export interface DownloadM3u8Options {
  m3u8Url: string;
  outputPath: string;
  headers?: Record<string, string>;
  onStatistics?(statistics: M3u8Statistics): void;
  /** Tells at once by which id the download is cancelled. */
  onSessionCreated?(id: string): void;
}

/** A line break inside a header would add another one. */
const headerLines = (headers: Record<string, string>): string =>
  Object.entries(headers)
    .map((header) => `${header.map((text) => text.replace(/[\r\n]/g, '')).join(': ')}\r\n`)
    .join('');

const inputOf = ({ m3u8Url, headers = {} }: DownloadM3u8Options): string[] => [
  ...(Object.keys(headers).length ? ['-headers', headerLines(headers)] : []),
  ...['-protocol_whitelist', 'file,http,https,tcp,tls,crypto', '-i', m3u8Url],
];

/** Milliseconds, from what FFmpeg says of an input. */
function durationIn({ output }: FFmpegRun): number {
  const [, hours, minutes, seconds] = /Duration: (\d+):(\d+):([\d.]+)/.exec(output) ?? [];
  return ((Number(hours) * 60 + Number(minutes)) * 60 + Number(seconds)) * 1000 || 0;
}

function speedometer(): (size: number) => number {
  let last = { time: Date.now(), size: 0 };
  return (size) => {
    const seconds = (Date.now() - last.time) / 1000;
    if (seconds <= 0.3) return 0;
    const speed = Math.max(0, size - last.size) / seconds;
    last = { time: Date.now(), size };
    return speed;
  };
}

/** Downloads a playlist into one MP4 without encoding anything; goes on while screens come and go. */
export async function downloadM3u8ToMp4(options: DownloadM3u8Options): Promise<string> {
  const { outputPath, onStatistics } = options;
  const id = generateUID();
  const run = async (args: string[], listener = {}): Promise<FFmpegRun> => {
    const ended = await ffmpeg.run(args, { id, background: true, ...listener });
    if (ended.cancelled) throw new FFmpegError('已取消', true);
    return ended;
  };
  // Asked of FFmpeg itself, since the address may answer only with the headers.
  const probing = run(inputOf(options));
  options.onSessionCreated?.(id);
  const duration = durationIn(await probing);
  const speedOf = speedometer();
  const report = ({ time, size }: { time: number; size: number }) =>
    onStatistics?.({
      progress: duration ? Math.min(0.999, time / duration) : -1,
      size,
      bytesPerSecond: speedOf(size),
      timeMs: time,
    });
  await writeWhole(outputPath, async (part) => {
    const args = [...inputOf(options), '-sn', '-dn', '-c', 'copy', '-y', part];
    const ended = await run(args, { onStatistics: report });
    if (!ended.succeeded) {
      throw new FFmpegError(logLines(ended).join('\n') || 'm3u8 转封装失败', false);
    }
  });
  return outputPath;
}
