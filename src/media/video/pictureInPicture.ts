import { decimal, floorToEven } from '../decimal';
import { encoderArguments } from '../encoders';
import { type ExecuteOptions, produce } from '../execute';
import { inMatrix } from '../filters/watermark';
import { canDecode } from '../input/canDecode';
import { describeInput, type MediaInput, mapSounds } from '../input/describeInput';
import { matrixOf, withNormalizedInputs } from '../input/normalize';
import { steadyInput } from '../input/pictureGraph';
import { inEvenFrames, openInput } from '../input/range';
import { EmptyOutputError } from '../outputErrors';

export interface PictureInPictureOptions extends ExecuteOptions {
  mainVideoPath: string;
  pipVideoPath: string;
  /** Filters that set the times of its frames, if it is an animation. */
  times?: string[];
  /** Position and size in pixels of the displayed main video. */
  pipX: number;
  pipY: number;
  pipWidth: number;
  pipHeight: number;
  /** From 0 to 1. */
  opacity: number;
  outputPath: string;
  videoEncoder?: string;
}

const withAlpha = (input: MediaInput): MediaInput => ({
  ...input,
  picture: input.picture && { ...input.picture, onBlack: [] },
});

/**
 * Plays a second video in a loop on top of the main one. Sound and duration are those of the main
 * video.
 */
export async function exportVideoInPicture(options: PictureInPictureOptions): Promise<void> {
  const paths = [options.mainVideoPath, options.pipVideoPath];
  const inputs = await Promise.all(paths.map(describeInput));
  // FFmpeg would repeat a video without frames forever.
  if (!(await canDecode({ ...inputs[1]!, sounds: [] }, { signal: options.signal })))
    throw new EmptyOutputError('输出内容为空');
  const size = `${floorToEven(options.pipWidth)}:${floorToEven(options.pipHeight)}`;
  const place = `${decimal(options.pipX)}:${decimal(options.pipY)}`;
  const matrix = matrixOf(inputs[0]!);
  const graph = [
    // Reset the time stamps: if the second video starts after its sound, its first frame would
    // otherwise be missing.
    `[1:v]${['setpts=PTS-STARTPTS', ...(options.times ?? [])].join(',')},scale=${size}:force_original_aspect_ratio=increase,crop=${size},format=rgba,colorchannelmixer=aa=${decimal(options.opacity)}${inMatrix({ matrix })}[pip]`,
    `[0:v][pip]overlay=${place}:shortest=1[out]`,
  ].join(';');
  await produce(
    options.outputPath,
    (output) => [
      ...[...openInput(inputs[0]!), '-stream_loop', '-1', ...steadyInput(inputs[1]!)],
      ...['-i', options.pipVideoPath],
      ...[
        '-filter_complex',
        withNormalizedInputs(graph, [inEvenFrames(inputs[0]!), withAlpha(inputs[1]!)]),
        '-map',
        '[out]',
        ...mapSounds(inputs[0]!),
      ],
      ...[...encoderArguments(options.videoEncoder), '-c:a', 'aac', '-y', output],
    ],
    options,
  );
}
