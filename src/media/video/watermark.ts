/*
 * Draws a text or a picture onto a video with a filter made by the caller. Both functions reject
 * an empty filter before any work starts, then let `produceFrom` supply the input and the output
 * path. A complete graph is used as it is, while a simple chain is first attached to the video and
 * extended by colour filters.
 */
import { encoderArguments } from '../encoders';
import type { MediaInput } from '../input/describeInput';
import { withNormalizedInputs } from '../input/normalize';
import { type FileOptions, produceFrom } from '../input/produceFrom';
import { inEvenFrames, openInput } from '../input/range';
import { ownColors } from './filter';

interface WatermarkOptions extends FileOptions {
  /** Made by a `build…WatermarkFilter` function, for the displayed size and the colour matrix. */
  watermarkFilter: string;
  videoEncoder?: string;
}

/**
 * Only the video is listed for normalizing; a watermark picture, input 1, is not.
 */
const graphArguments = (graph: string, input: MediaInput): string[] => [
  '-filter_complex',
  withNormalizedInputs(graph, [inEvenFrames(input)]),
];

function chainArguments(chain: string, input: MediaInput): string[] {
  // The colour filters run after the watermark is drawn, and their matching options follow the
  // graph as output options.
  const { filters, options } = ownColors(input);
  return [...graphArguments(`[0:v]${[chain, ...filters].join(',')}`, input), ...options];
}

export interface TextWatermarkOptions extends WatermarkOptions {
  /** Set if the filter is a graph, not a simple chain. */
  useComplexFilter?: boolean;
}

export async function addTextWatermark(options: TextWatermarkOptions): Promise<void> {
  const { watermarkFilter, useComplexFilter } = options;
  if (!watermarkFilter) throw new Error('No watermark filter provided');
  await produceFrom(options, (input, output) => [
    ...openInput(input),
    ...(useComplexFilter ? graphArguments : chainArguments)(watermarkFilter, input),
    ...[...encoderArguments(options.videoEncoder), '-c:a', 'aac', '-y', output],
  ]);
}

export interface ImageWatermarkOptions extends WatermarkOptions {
  imagePath: string;
  /** For an animated GIF, which is looped; its filter has to end with the video. */
  isAnimated?: boolean;
}

export async function addImageWatermark(options: ImageWatermarkOptions): Promise<void> {
  // `-stream_loop` applies to the next `-i`, so it must stand directly before the picture. The
  // value -1 repeats it endlessly, which is why the filter has to set the end.
  const { imagePath, watermarkFilter, videoEncoder, isAnimated } = options;
  if (!watermarkFilter) throw new Error('No watermark filter provided');
  await produceFrom(options, (input, output) => [
    ...[...openInput(input), ...(isAnimated ? ['-stream_loop', '-1'] : []), '-i', imagePath],
    ...graphArguments(watermarkFilter, input),
    ...[...encoderArguments(videoEncoder), '-c:a', 'aac', '-y', output],
  ]);
}
