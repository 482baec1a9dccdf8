import { aac, encoderArguments } from '../encoders';
import { produce } from '../execute';
import { endingWithShortest } from '../probe';
import { ffmpeg } from '../runner';

export interface AudioToMP4Options {
  audioPath: string;
  posterPath: string;
  outputPath: string;
  /** Goes on when everything else is cancelled; for downloads. */
  background?: boolean;
}

/** One decoded picture for ever, ten times a second, in the even size that the encoder demands. */
const still = 'crop=trunc(iw/2)*2:trunc(ih/2)*2,loop=-1:1,setpts=N/10/TB,fps=10';

/** A video that shows one picture for as long as the sound lasts. */
export async function audioToMP4(options: AudioToMP4Options): Promise<void> {
  const { audioPath, posterPath, outputPath, background } = options;
  const since = ffmpeg.moment();
  const ending = await endingWithShortest([audioPath]);
  await produce(
    outputPath,
    (output) => [
      ...['-i', posterPath, '-i', audioPath, '-map', '0:v:0', '-map', '1:a:0', '-vf', still],
      ...[...encoderArguments(), '-pix_fmt', 'yuv420p', ...aac(192)],
      ...[...ending, '-y', output],
    ],
    { background, since },
  );
}
