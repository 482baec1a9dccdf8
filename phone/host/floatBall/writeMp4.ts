import { randomUUID } from 'node:crypto';
import {
  encodeSound,
  playablePicture,
  playableSound,
} from '../../../src/media/convert/playableStreams.ts';
import type { MediaInput } from '../../../src/media/input/describeInput.ts';
import { steadyInput } from '../../../src/media/input/pictureGraph.ts';
import { pictureOf, soundsOf } from '../../../src/media/input/streams.ts';
import { TONE_MAPPING_CHECK } from '../../../src/platform/videoFilters.ts';
import { fail } from '../fail.ts';
import { probe } from '../ffmpeg/probe.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';

export async function run(args: string[]): Promise<void> {
  const { returnCode, output } = await runFFmpeg(randomUUID(), args);
  if (returnCode !== 0) throw fail('REMUX', output);
}

const canToneMap = async () => (await runFFmpeg(randomUUID(), TONE_MAPPING_CHECK)).returnCode === 0;

async function describe(path: string): Promise<MediaInput> {
  const found = await probe(path);
  if (!found) throw fail('REMUX', 'The video cannot be read');
  const picture = await pictureOf(found, canToneMap);
  return { path, duration: 0, isSeekable: false, picture, sounds: soundsOf(found) };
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
  const video = await describe(picture);
  const heard = sound ? await describe(sound) : video;
  await run([
    ...[...steadyInput(video), '-i', picture, ...(sound ? ['-i', sound] : [])],
    // The bit rate of a stream is unknown; with 0, the encoder keeps its quality.
    ...(video.picture ? playablePicture('a.mp4', video, '0') : ['-map', '0:V:0?', '-c:v', 'copy']),
    ...['-map', sound ? '1:a:0' : '0:a:0?'],
    ...(convertsSound ? encodeSound(heard.sounds[0]) : playableSound('a.mp4', heard)),
    ...['-ar', '48000', '-video_track_timescale', '90000', '-y', file],
  ]);
}
