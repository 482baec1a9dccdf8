import { decimal, floorToEven } from '../decimal';
import { encoderArguments } from '../encoders';
import { type ExecuteOptions, produce, startingNow } from '../execute';
import { describeInput, mapSounds } from '../input/describeInput';
import { matrixOf, withNormalizedInputs } from '../input/normalize';
import { inEvenFrames } from '../input/range';

export interface PictureInPictureOptions extends ExecuteOptions {
  mainVideoPath: string;
  pipVideoPath: string;
  /** Pixels of the main picture as shown. */
  pipX: number;
  pipY: number;
  pipWidth: number;
  pipHeight: number;
  /** 0 to 1. */
  opacity: number;
  outputPath: string;
  videoEncoder?: string;
}

/** Plays a second video over the main one, over and over; sound and length are the main one's. */
export async function exportVideoInPicture(options: PictureInPictureOptions): Promise<void> {
  const run = startingNow(options);
  const paths = [options.mainVideoPath, options.pipVideoPath];
  const inputs = await Promise.all(paths.map(describeInput));
  const size = `${floorToEven(options.pipWidth)}:${floorToEven(options.pipHeight)}`;
  const place = `${decimal(options.pipX)}:${decimal(options.pipY)}`;
  const matrix = matrixOf(inputs[0]!);
  const mainColors = matrix ? `,scale=out_color_matrix=${matrix}` : '';
  const graph = [
    // Where its picture starts after its sound, the window would miss the first frame.
    `[1:v]setpts=PTS-STARTPTS,scale=${size}:force_original_aspect_ratio=increase,crop=${size},format=rgba,colorchannelmixer=aa=${decimal(options.opacity)}${mainColors}[pip]`,
    `[0:v][pip]overlay=${place}:shortest=1[out]`,
  ].join(';');
  await produce(
    options.outputPath,
    (output) => [
      ...['-i', options.mainVideoPath, '-stream_loop', '-1', '-i', options.pipVideoPath],
      ...[
        '-filter_complex',
        withNormalizedInputs(graph, [inEvenFrames(inputs[0]!), inputs[1]!]),
        '-map',
        '[out]',
        ...mapSounds(inputs[0]!),
      ],
      ...[...encoderArguments(options.videoEncoder), '-c:a', 'aac', '-y', output],
    ],
    run,
  );
}
