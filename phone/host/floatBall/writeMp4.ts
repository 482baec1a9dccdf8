import { randomUUID } from 'node:crypto';
import { copyPicture, picturePlaysIn, playsIn } from '../../../src/media/playableCodecs.ts';
import type { MediaInformation } from '../../../src/platform/contracts/FFmpeg.ts';
import {
  isCover,
  isUsableSound,
  lacksTimestamps,
  mayBeInterlaced,
} from '../../../src/platform/mediaStreams.ts';
import { DEINTERLACE, EVEN_SIZE } from '../../../src/platform/videoFilters.ts';
import { fail } from '../fail.ts';
import { probe } from '../ffmpeg/probe.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';

export async function run(args: string[]): Promise<void> {
  const { returnCode, output } = await runFFmpeg(randomUUID(), args);
  if (returnCode !== 0) throw fail('REMUX', output);
}

/** Copies the picture if phones play it in an MP4, otherwise encodes it. */
function playablePicture(found: MediaInformation): string[] {
  const video = found.streams.find((one) => one.codec_type === 'video' && !isCover(one));
  if (!video) return [];
  const picture = {
    codec: video.codec_name ?? '',
    pixelFormat: `${video.pix_fmt}`,
    lacksTimestamps: lacksTimestamps(found, video),
  };
  if (picturePlaysIn('a.mp4', { picture })) return copyPicture('a.mp4', { picture });
  const filters = [...(mayBeInterlaced(video) ? [DEINTERLACE] : []), EVEN_SIZE, 'format=yuv420p'];
  return ['-map', '0:V:0', '-vf', filters.join(','), '-c:v', 'h264_mediacodec'];
}

interface Sources {
  picture: string;
  /** The file of the sound, if it is a separate one. */
  sound?: string;
  /** Converts the sound in any case; by default, only what phones do not play is converted. */
  soundCodec?: string[];
}

/** Writes an MP4 that phones play, and encodes only what they would not. */
export async function writeMp4(file: string, { picture, sound, soundCodec }: Sources) {
  const found = await probe(picture);
  if (!found) throw fail('REMUX', 'The video cannot be read');
  const { streams = [] } = (sound ? await probe(sound) : found) ?? {};
  const isPlayable = playsIn('a.mp4', streams.find(isUsableSound)?.codec_name ?? '');
  await run([
    ...['-i', picture, ...(sound ? ['-i', sound] : []), ...playablePicture(found)],
    ...['-map', sound ? '1:a:0' : '0:a:0?', '-c:a'],
    ...(soundCodec ?? [isPlayable ? 'copy' : 'aac']),
    ...['-video_track_timescale', '90000', '-y', file],
  ]);
}
