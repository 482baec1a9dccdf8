import { randomUUID } from 'node:crypto';
import { toStereo } from '../../../src/media/audio/stereo.ts';
import { copyPicture, picturePlaysIn, playsIn } from '../../../src/media/playableCodecs.ts';
import type { MediaInformation } from '../../../src/platform/contracts/FFmpeg.ts';
import { isCover, isUsableSound, lacksTimestamps } from '../../../src/platform/mediaStreams.ts';
import { steadyFrames } from '../../../src/platform/steadyFrames.ts';
import { EVEN_SIZE } from '../../../src/platform/videoFilters.ts';
import { fail } from '../fail.ts';
import { probe } from '../ffmpeg/probe.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';

export async function run(args: string[]): Promise<void> {
  const { returnCode, output } = await runFFmpeg(randomUUID(), args);
  if (returnCode !== 0) throw fail('REMUX', output);
}

interface Picture {
  inputOptions: string[];
  outputOptions: string[];
}

/** Copies the picture if phones play it in an MP4, otherwise encodes it. */
function playablePicture(found: MediaInformation): Picture {
  const video = found.streams.find((one) => one.codec_type === 'video' && !isCover(one));
  if (!video) return { inputOptions: [], outputOptions: [] };
  const { inputOptions, firstFilters, onBlack } = steadyFrames(video);
  const picture = {
    codec: video.codec_name ?? '',
    pixelFormat: `${video.pix_fmt}`,
    lacksTimestamps: lacksTimestamps(found, video),
    onBlack,
  };
  if (picturePlaysIn('a.mp4', { picture })) {
    return { inputOptions: [], outputOptions: copyPicture('a.mp4', { picture }) };
  }
  const filters = [...firstFilters, ...onBlack, EVEN_SIZE, 'format=yuv420p'].join(',');
  // FFmpeg 5 copies the rotation tag of a graph's only source into the result.
  const graph = `[0:V:0]${filters}[picture];[0:V:0]nullsink`;
  const encoding = ['-map', '[picture]', '-c:v', 'h264_mediacodec'];
  return { inputOptions, outputOptions: ['-filter_complex', graph, ...encoding] };
}

interface Sources {
  picture: string;
  /** The file of the sound, if it is a separate one. */
  sound?: string;
  /** Converts the sound in any case, because only sections with the same kind can be joined. */
  convertsSound?: boolean;
}

/** Writes an MP4 that phones play, and encodes only what they would not. */
export async function writeMp4(file: string, { picture, sound, convertsSound }: Sources) {
  const found = await probe(picture);
  if (!found) throw fail('REMUX', 'The video cannot be read');
  const { streams = [] } = (sound ? await probe(sound) : found) ?? {};
  const heard = streams.find(isUsableSound);
  const copies = !heard || (!convertsSound && playsIn('a.mp4', heard.codec_name ?? ''));
  const stereo = toStereo({ channels: Number(heard?.channels) }).join(',');
  const { inputOptions, outputOptions } = playablePicture(found);
  await run([
    ...[...inputOptions, '-i', picture, ...(sound ? ['-i', sound] : []), ...outputOptions],
    ...['-map', sound ? '1:a:0' : '0:a:0?'],
    ...(copies ? ['-c:a', 'copy'] : ['-af', stereo, '-c:a', 'aac', '-ar', '48000']),
    ...['-video_track_timescale', '90000', '-y', file],
  ]);
}
