import type { FFmpegLogLevel } from '../../../src/platform/contracts/FFmpeg.ts';

const levels: Record<string, FFmpegLogLevel> = {
  panic: 'error',
  fatal: 'error',
  error: 'error',
  warning: 'warning',
  info: 'info',
  verbose: 'verbose',
  debug: 'debug',
  trace: 'debug',
};
const order: FFmpegLogLevel[] = ['quiet', 'error', 'warning', 'info', 'verbose', 'debug'];
export const isWithin = (level: FFmpegLogLevel, limit: FFmpegLogLevel): boolean =>
  order.indexOf(level) <= order.indexOf(limit);

/** Calls `onLine` for each complete line of the streamed text. */
function lineReader(onLine: (line: string) => void) {
  let rest = '';
  return {
    read(text: string): void {
      const lines = (rest + text).split('\n');
      rest = lines.pop()!;
      for (const line of lines) onLine(line);
    },
    end: (): void => void (rest && onLine(rest)),
  };
}

/** Splits "[mp3 @ 0x5] [warning] text" into the level and the rest of the line. */
export function logReader(onEntry: (level: FFmpegLogLevel, message: string) => void) {
  // Only the first line of a multi-line message has a level.
  let level: FFmpegLogLevel = 'info';
  return lineReader((line) => {
    const [all, source = '', name] = /^((?:\[[^\]]+ @ \w+\] )*)\[(\w+)\] /.exec(line) ?? [''];
    if (name && levels[name]) {
      level = levels[name];
      onEntry(level, source + line.slice(all.length));
    } else {
      onEntry(level, line);
    }
  });
}

export interface Progress {
  time: number;
  frames: number;
  size: number;
  speed: number;
}

/** Parses the key=value blocks of FFmpeg's `-progress` output; the first ones may contain "N/A". */
export function progressReader(onProgress: (progress: Progress) => void) {
  let values: Record<string, string> = {};
  const number = (name: string) => Number.parseFloat(values[name] ?? '') || 0;
  return lineReader((line) => {
    const [key = '', value = ''] = line.split('=');
    values[key] = value.trim();
    if (key !== 'progress') return;
    const time = Math.max(0, Math.round(number('out_time_us') / 1000));
    onProgress({
      time,
      frames: number('frame'),
      size: number('total_size'),
      speed: number('speed'),
    });
    values = {};
  });
}
