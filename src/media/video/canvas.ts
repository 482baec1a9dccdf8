import { floorToEven } from '../decimal';
import { aac, encoderArguments } from '../encoders';
import { hexColor } from '../filters/drawtext';
import { describeInput, type MediaInput, mapSounds } from '../input/describeInput';
import { matrixOf, withNormalizedInputs } from '../input/normalize';
import { type FileOptions, produceFrom } from '../input/produceFrom';
import { untilEnd } from '../input/range';

export interface CanvasOptions extends FileOptions {
  canvasWidth: number;
  canvasHeight: number;
  videoWidth: number;
  videoHeight: number;
  /** The video's top left corner on the canvas. */
  padX: number;
  padY: number;
  /** Seconds; the result is as long as the video whatever it says. */
  duration?: number;
  /** "blur", "image" or "color". */
  backgroundType: string;
  blurValue?: number;
  backgroundImage?: string;
  backgroundColor?: string;
  videoEncoder?: string;
  /** Kilobits per second. */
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
  // Pictures and drawn colours come by the matrix of SD video. Converting is cheap while the frame is tiny.
  const converted = matrix ? `${cover}:in_color_matrix=bt601:out_color_matrix=${matrix}` : cover;
  const plain = matrix ? `scale=16:16,${fill},${converted}` : `${cover},${fill}`;
  // Every background is made on the video's own frames, which keeps its frame rate and length.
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
    // Scaled to another aspect, the background makes up for it in the shape of its pixels.
    `[bg][fg]overlay=${place},setsar=1[out]`,
  ].join(';');
  const opened = withNormalizedInputs(graph, [untilEnd(input)], { keepOddSize: true });
  return [
    ...['-i', input.path, ...(image ? ['-i', image.path] : [])],
    ...['-filter_complex', opened, '-map', '[out]', ...mapSounds(input)],
    ...[...encoderArguments(options.videoEncoder), ...aac(audioBitrate), '-y', output],
  ];
}

/** Lays a video at any size and place on a canvas. */
export async function adjustVideoCanvas(options: CanvasOptions): Promise<void> {
  const { backgroundType, backgroundImage } = options;
  const image =
    backgroundType === 'image' && backgroundImage
      ? await describeInput(backgroundImage)
      : undefined;
  await produceFrom(options, (input, output) => canvasArguments(options, input, output, image));
}
