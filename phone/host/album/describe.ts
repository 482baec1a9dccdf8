import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';
import { rotationOf } from '../../../src/platform/mediaStreams.ts';
import { probe } from '../ffmpeg/probe.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';
import { readPicture } from './picture.ts';

export type Kind = 'photo' | 'video';

export interface Description {
  /** As shown, turned where the file says so. */
  width: number;
  height: number;
  /** Seconds. */
  duration: number;
}

const kinds: [Kind, RegExp][] = [
  ['photo', /^\.(jpe?g|png|gif|webp|bmp|heic|heif|avif|tiff?|ico)$/i],
  ['video', /^\.(mp4|m4v|mov|webm|mkv|avi|wmv|flv|3gp|m?ts|m2ts|mpe?g|vob)$/i],
];

export const kindOf = (path: string): Kind | undefined =>
  kinds.find(([, endings]) => endings.test(extname(path)))?.[0];

/** The head of a stream's pieces looks like a video, and shows nothing. */
async function hasFrame(path: string): Promise<boolean> {
  const first = ['-i', path, '-map', '0:v:0', '-c', 'copy', '-frames:v', '1', '-f', 'null', '-'];
  let count = 0;
  await runFFmpeg(randomUUID(), first, {
    onProgress({ frames }) {
      count = frames;
    },
  });
  return count > 0;
}

/** Null when the file is not what its name says. */
export async function describe(path: string): Promise<Description | null> {
  if (kindOf(path) === 'photo') {
    const size = await readPicture(path);
    return size && { ...size, duration: 0 };
  }
  const information = await probe(path);
  const video = information?.streams.find((stream) => stream.codec_type === 'video');
  // FFmpeg reads a single picture as a video, too.
  if (!video || /^image2$|_pipe$/.test(information?.format.format_name ?? '')) return null;
  const duration = Number(information?.format.duration) || 0;
  // Recordings of a browser tell none either.
  if (!duration && !(await hasFrame(path))) return null;
  const { width = 0, height = 0 } = video;
  const isTurned = rotationOf(video) % 180 === 90;
  return { width: isTurned ? height : width, height: isTurned ? width : height, duration };
}
