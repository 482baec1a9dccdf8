import { floorToEven } from '../decimal';
import { aac, encoderArguments } from '../encoders';
import { hexColor } from '../filters/drawtext';
import { describeInput, type MediaInput, mapSounds } from '../input/describeInput';
import { matrixOf, withNormalizedInputs } from '../input/normalize';
import { keepTimes } from '../input/pictureGraph';
import { type FileOptions, produceFrom } from '../input/produceFrom';
import { keepLastFrame, openInput } from '../input/range';

export interface CanvasOptions extends FileOptions {
  canvasWidth: number;
  canvasHeight: number;
  videoWidth: number;
  videoHeight: number;
  /** Position of the video's top left corner on the canvas. */
  padX: number;
  padY: number;
  /** "blur", "image" or "color". */
  backgroundType: string;
  blurValue?: number;
  backgroundImage?: string;
  backgroundColor?: string;
  videoEncoder?: string;
  /** In kbit/s. */
  audioBitrate?: number;
}

function canvasArguments(
  options: CanvasOptions,
  input: MediaInput,
  output: string,
  image?: MediaInput,
): string[] {
  const { backgroundType, blurValue = 0, audioBitrate = 128 } = options;
  const { canvasWidth, canvasHeight, videoWidth, videoHeight } = options;
  const sizes = [canvasWidth, canvasHeight, videoWidth, videoHeight].map(floorToEven);
  if (!sizes.every((size) => size > 0)) throw new Error('Invalid video dimensions');
  const [width, height, across, down] = sizes;

  const cover = `scale=${width}:${height}`;
  const sigma = Math.max(1, Math.floor(blurValue / 5));
  const matrix = matrixOf(input);
  const fill = `drawbox=t=fill:color=${hexColor(options.backgroundColor ?? '#000000')}`;
  // Pictures and filled colours use the colour matrix of SD video. Convert them while the frame is
  // tiny, which is cheap.
  const converted = matrix ? `${cover}:in_color_matrix=bt601:out_color_matrix=${matrix}` : cover;
  const plain = matrix ? `scale=16:16,${fill},${converted}` : `${cover},${fill}`;
  // All backgrounds are drawn on the video's own frames, to keep its frame rate and duration.
  const background =
    backgroundType === 'blur' && blurValue > 0
      ? `[0:v]${cover}:force_original_aspect_ratio=increase,crop=${width}:${height},gblur=sigma=${sigma}[bg]`
      : image
        ? `[0:v]${cover}[timing];[1:v]${[...(image.profile?.toSrgb ?? []), converted].join(',')}[image];[timing][image]overlay[bg]`
        : `[0:v]${plain}[bg]`;
  const place = `${Math.floor(options.padX)}:${Math.floor(options.padY)}`;
  const graph = [
    background,
    `[0:v]scale=${across}:${down}[fg]`,
    // `scale` has changed the background's pixel aspect ratio, so reset it.
    `[bg][fg]overlay=${place},setsar=1[out]`,
  ].join(';');
  const opened = withNormalizedInputs(graph, [keepLastFrame(input)], { keepOddSize: true });
  return [
    ...[...openInput(input), ...(image ? ['-i', image.path] : [])],
    ...['-filter_complex', opened, '-map', '[out]', ...keepTimes(input), ...mapSounds(input)],
    ...[...encoderArguments(options.videoEncoder), ...aac(audioBitrate), '-y', output],
  ];
}

/** Places a video on a canvas, at any size and position. */
export async function adjustVideoCanvas(options: CanvasOptions): Promise<void> {
  const { backgroundType, backgroundImage } = options;
  const image =
    backgroundType === 'image' && backgroundImage
      ? await describeInput(backgroundImage)
      : undefined;
  await produceFrom(options, (input, output) => canvasArguments(options, input, output, image));
}
