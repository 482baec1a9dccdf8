import { decimal } from '../decimal';
import { ffmpeg } from '../runner';

/** Frames to look at, both at the start and in the middle: a recording may only begin evenly. */
const FRAMES = '100';

/** Seconds. An MKV rounds both times that are compared to milliseconds. */
const ROUNDING = 0.0015;

async function timesFrom(path: string, start: number): Promise<number[]> {
  const { output } = await ffmpeg.run([
    ...[...(start ? ['-ss', decimal(start)] : []), '-i', path, '-map', '0:V:0', '-c', 'copy'],
    // Logs the time of each frame.
    ...['-frames:v', FRAMES, '-bsf:v', 'setts=pts=PTS+0*print(PTS*TB)', '-f', 'null', '-'],
  ]);
  return [...output.matchAll(/(?:^|\] )(-?\d+\.\d{6})$/gm)].map(([, time]) => Number(time));
}

/** Measures whether a video's frames come at this constant rate, except for omitted ones. */
export async function hasEvenFrames(path: string, fps: number, duration: number): Promise<boolean> {
  for (const start of [0, duration / 2]) {
    const times = await timesFrom(path, start);
    const isEven = times.every((time) => {
      const ticks = (time - times[0]!) * fps;
      return Math.abs(ticks - Math.round(ticks)) < ROUNDING * fps;
    });
    if (times.length < 2 || !isEven) return false;
  }
  return true;
}
