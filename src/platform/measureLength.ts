import type { MediaInformation } from './contracts/FFmpeg';
import { isCover } from './mediaStreams';
import { module } from './module';

/**
 * Gives each packet the time of the latest end until then. FFmpeg reports when the last packet is
 * decoded, which is before the last frame is shown.
 */
const shownUntil = ['-bsf:v', 'setts=ts=max(PTS+DURATION\\,PREV_OUTDTS+1)'];

let runs = 0;

/**
 * Seconds before a track that begins later than the file, as in recordings of television. FFmpeg
 * leaves them out if it reads a single track of an MPEG stream.
 */
function omittedStart(kind: string, { format, streams }: MediaInformation): number {
  const track = streams.find((stream) => stream.codec_type === kind && !isCover(stream));
  const isMpeg = /^mpeg(ts)?$/.test(format.format_name ?? '');
  return (isMpeg && Number(track?.start_time) - Number(format.start_time)) || 0;
}

/** Reads a file to its end; returns how many seconds it has from `start` on. */
export async function measureLength(
  path: string,
  found: MediaInformation,
  start = 0,
): Promise<number> {
  const ffmpeg = module('FFmpeg')!;
  // One run per track, because FFmpeg 7 only reports the end of the shortest one.
  const lengths = ['video', 'audio'].map(async (kind) => {
    const track = kind === 'video' ? '0:V:0?' : '0:a:0?';
    const own = `measure-${++runs}`;
    let length = 0;
    const subscription = ffmpeg.on('ffmpeg_statistics', ({ id, time }) => {
      if (id === own) length = time / 1000;
    });
    const input = [...(start ? ['-ss', `${start}`] : []), '-i', path];
    const reading = [...input, '-map', track, '-c', 'copy', ...shownUntil, '-f', 'null', '-'];
    await ffmpeg.run(own, reading).finally(() => subscription.remove());
    return length && length + omittedStart(kind, found);
  });
  return Math.max(...(await Promise.all(lengths)));
}
