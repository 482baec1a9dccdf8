import { EVEN_SIZE } from '@/platform/videoFilters';
import { decimal } from '../decimal';
import { aac, encoderArguments } from '../encoders';
import { type ExecuteOptions, produce } from '../execute';
import { describeInput } from '../input/describeInput';

export interface AudioToMP4Options extends ExecuteOptions {
  audioPath: string;
  posterPath: string;
  outputPath: string;
}

/** Bundled picture for saving a sound as a video. */
export const AUDIO_POSTER = 'default_audio_poster.png';

/**
 * Repeats one decoded picture at 10 fps, with the even dimensions that the encoder requires.
 * Without `out_range`, FFmpeg 7 and later would keep the full colour range of a JPEG, which some
 * players do not support.
 */
const still = `${EVEN_SIZE},scale=out_range=tv,loop=-1:1,setpts=N/10/TB,fps=10`;

/** Makes a video of a sound with a still picture. */
export async function audioToMP4(options: AudioToMP4Options): Promise<void> {
  const { audioPath, posterPath, outputPath } = options;
  const { duration } = await describeInput(audioPath);
  // "-shortest" alone may overshoot by a second.
  const ending = ['-shortest', ...(duration > 0 ? ['-t', decimal(duration)] : [])];
  await produce(
    outputPath,
    (output) => [
      ...['-i', posterPath, '-i', audioPath, '-map', '0:v:0', '-map', '1:a:0', '-vf', still],
      ...[...encoderArguments(), '-pix_fmt', 'yuv420p', ...aac(192)],
      ...[...ending, '-y', output],
    ],
    options,
  );
}
