import { module } from './module';

/**
 * Gives each packet the time of the latest end until then. FFmpeg reports when the last packet is
 * decoded, which is before the last frame is shown.
 */
const shownUntil = ['-bsf:v', 'setts=ts=max(PTS+DURATION\\,PREV_OUTDTS+1)'];

let runs = 0;

/** Reads an input, given as FFmpeg's arguments, to its end; returns how many seconds it has. */
export async function measureLength(input: string[]): Promise<number> {
  const ffmpeg = module('FFmpeg')!;
  // One run per track, because FFmpeg 7 only reports the end of the shortest one.
  const lengths = ['0:V:0?', '0:a:0?'].map(async (track) => {
    const own = `measure-${++runs}`;
    let length = 0;
    const subscription = ffmpeg.on('ffmpeg_statistics', ({ id, time }) => {
      if (id === own) length = time / 1000;
    });
    const reading = [...input, '-map', track, '-c', 'copy', ...shownUntil, '-f', 'null', '-'];
    await ffmpeg.run(own, reading).finally(() => subscription.remove());
    return length;
  });
  return Math.max(...(await Promise.all(lengths)));
}
