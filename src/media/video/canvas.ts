import { floorToEven } from '../decimal';
import { aac, encoderArguments } from '../encoders';
import { produce } from '../execute';
import { hexColor } from '../filters/drawtext';

export interface CanvasOptions {
  inputPath: string;
  outputPath: string;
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
  onProgress?(milliseconds: number): void;
}

export function canvasArguments(options: CanvasOptions, output: string): string[] {
  const { inputPath, backgroundType, blurValue = 0, backgroundImage, audioBitrate = 128 } = options;
  const { canvasWidth, canvasHeight, videoWidth, videoHeight } = options;
  const sizes = [canvasWidth, canvasHeight, videoWidth, videoHeight].map(floorToEven);
  if (!sizes.every((size) => size > 0)) throw new Error('Invalid video dimensions');
  const [width, height, across, down] = sizes;

  const cover = `scale=${width}:${height}`;
  const image = backgroundType === 'image' ? backgroundImage : undefined;
  const sigma = Math.max(1, Math.floor(blurValue / 5));
  // Every background is made on the video's own frames, which keeps its frame rate and length.
  const background =
    backgroundType === 'blur' && blurValue > 0
      ? `[0:v]${cover}:force_original_aspect_ratio=increase,crop=${width}:${height},gblur=sigma=${sigma}[bg]`
      : image
        ? `[0:v]${cover}[timing];[1:v]${cover}[image];[timing][image]overlay[bg]`
        : `[0:v]${cover},drawbox=t=fill:color=${hexColor(options.backgroundColor ?? '#000000')}[bg]`;
  const place = `${Math.floor(options.padX)}:${Math.floor(options.padY)}`;
  const graph = [
    background,
    `[0:v]scale=${across}:${down}[fg]`,
    `[bg][fg]overlay=${place}[out]`,
  ].join(';');
  return [
    ...['-i', inputPath, ...(image ? ['-i', image] : [])],
    ...['-filter_complex', graph, '-map', '[out]', '-map', '0:a?'],
    ...[...encoderArguments(options.videoEncoder), ...aac(audioBitrate), '-y', output],
  ];
}

/** Lays a video at any size and place on a canvas. */
export async function adjustVideoCanvas(options: CanvasOptions): Promise<void> {
  await produce(options.outputPath, (output) => canvasArguments(options, output), options);
}
