import { encoderArguments } from '../encoders';
import type { MediaInput } from '../input/describeInput';
import { matrixOf, pictureOpening, withPictureOpenings } from '../input/openings';
import { type FileOptions, produceFrom } from '../input/produceFrom';
import { ownColors } from './filter';

interface WatermarkOptions extends FileOptions {
  /** From one of the builders of watermark filters, for the size as shown. */
  watermarkFilter: string;
  videoEncoder?: string;
}

const oneVideo = { keepHdr: true };

/** A graph that lays a mark over the video, with the mark brought to the video's colour matrix first. */
function overlayGraph(graph: string, input: MediaInput): string[] {
  const matrix = matrixOf(input, oneVideo);
  const converted = `$1scale=out_color_matrix=${matrix}[mark];[0:v][mark]overlay`;
  const matched = matrix ? graph.replace(/\[0:v\](\[\w+\])overlay(?=[^;]*$)/, converted) : graph;
  return ['-filter_complex', withPictureOpenings(matched, [input], oneVideo)];
}

function drawingChain(chain: string, input: MediaInput): string[] {
  const { filters, options } = ownColors(input);
  return ['-vf', [...pictureOpening(input, oneVideo), chain, ...filters].join(','), ...options];
}

export interface TextWatermarkOptions extends WatermarkOptions {
  /** The filter is a graph. */
  useComplexFilter?: boolean;
}

export async function addTextWatermark(options: TextWatermarkOptions): Promise<void> {
  const { watermarkFilter, useComplexFilter } = options;
  if (!watermarkFilter) throw new Error('No watermark filter provided');
  await produceFrom(options, (input, output) => [
    ...['-i', input.path],
    ...(useComplexFilter ? overlayGraph : drawingChain)(watermarkFilter, input),
    ...[...encoderArguments(options.videoEncoder), '-c:a', 'aac', '-y', output],
  ]);
}

export interface ImageWatermarkOptions extends WatermarkOptions {
  imagePath: string;
  /** A GIF, which is to play over and over. */
  isAnimated?: boolean;
}

/**
 * A single picture lasts as long as the video, since an overlay repeats its last frame, unless it is
 * told to end with the shorter one. An endless animation must be told so.
 */
export async function addImageWatermark(options: ImageWatermarkOptions): Promise<void> {
  const { imagePath, watermarkFilter, videoEncoder, isAnimated } = options;
  if (!watermarkFilter) throw new Error('No watermark filter provided');
  const graph = watermarkFilter.replace(/:shortest=1\b/g, '') + (isAnimated ? ':shortest=1' : '');
  await produceFrom(options, (input, output) => [
    ...['-i', input.path, ...(isAnimated ? ['-stream_loop', '-1'] : []), '-i', imagePath],
    ...overlayGraph(graph, input),
    ...[...encoderArguments(videoEncoder), '-c:a', 'aac', '-y', output],
  ]);
}
