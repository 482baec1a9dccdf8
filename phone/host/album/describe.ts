import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';
import { rotationOf } from '../../../src/platform/mediaStreams.ts';
import { probe } from '../ffmpeg/probe.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';
import { readPicture } from './picture.ts';

export type Kind = 'photo' | 'video';

export interface Description {
  /** As displayed, with the file's rotation applied. */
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

/** The init segment of a fragmented video probes as a video, but has no frame. */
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

/** Returns null when the file is not the photo or video that its extension claims. */
export async function describe(path: string): Promise<Description | null> {
  if (kindOf(path) === 'photo') {
    const size = await readPicture(path);
    return size && { ...size, duration: 0 };
  }
  const information = await probe(path);
  const video = information?.streams.find((stream) => stream.codec_type === 'video');
  // FFmpeg also reads a single picture as a video.
  if (!video || /^image2$|_pipe$/.test(information?.format.format_name ?? '')) return null;
  const duration = Number(information?.format.duration) || 0;
  // A missing duration alone proves nothing: videos recorded by a browser have none either.
  if (!duration && !(await hasFrame(path))) return null;
  const { width = 0, height = 0 } = video;
  const isTurned = rotationOf(video) % 180 === 90;
  return { width: isTurned ? height : width, height: isTurned ? width : height, duration };
}
