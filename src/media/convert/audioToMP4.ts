import { EVEN_SIZE } from '@/platform/mediaStreams';
import { aac, encoderArguments } from '../encoders';
import { type ExecuteOptions, produce, startingNow } from '../execute';
import { endingWithShortest } from '../probe';

export interface AudioToMP4Options extends ExecuteOptions {
  audioPath: string;
  posterPath: string;
  outputPath: string;
}

/** The picture, packed with the app, beneath which a sound goes into the album. */
export const AUDIO_POSTER = 'default_audio_poster.png';

/**
 * One decoded picture for ever, ten times a second, in the even size that the encoder demands. From FFmpeg 7 on,
 * a JPEG would give a video of its own range of colours, which not every player takes.
 */
const still = `${EVEN_SIZE},scale=out_range=tv,loop=-1:1,setpts=N/10/TB,fps=10`;

/** A video that shows one picture for as long as the sound lasts. */
export async function audioToMP4(options: AudioToMP4Options): Promise<void> {
  const { audioPath, posterPath, outputPath } = options;
  const run = startingNow(options);
  const ending = await endingWithShortest([audioPath]);
  await produce(
    outputPath,
    (output) => [
      ...['-i', posterPath, '-i', audioPath, '-map', '0:v:0', '-map', '1:a:0', '-vf', still],
      ...[...encoderArguments(), '-pix_fmt', 'yuv420p', ...aac(192)],
      ...[...ending, '-y', output],
    ],
    run,
  );
}
