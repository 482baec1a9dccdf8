import { encoderArguments } from '../encoders';
import { produce, produceWithFallback, startingNow } from '../execute';
import { describeInput, type MediaInput } from '../input/describeInput';
import { pictureOpening } from '../input/openings';
import type { FileOptions } from '../input/produceFrom';

export interface VideoFilterOptions extends FileOptions {
  /** Sizes in it are those of the picture as shown. */
  filterCommand?: string | null;
  videoEncoder?: string;
}

/** The names that `scale` has for the colour spaces of HD and of HDR. */
const matrices: Record<string, string> = { bt709: 'bt709', bt2020nc: 'bt2020' };

/** Behind a filter that works in RGB, FFmpeg goes back by the matrix of SD video: all colours shift. */
function inOwnColors({ picture }: MediaInput, chain: string[]): string[] {
  const space = picture?.colorSpace ?? '';
  if (!matrices[space]) return ['-vf', chain.join(',')];
  return [
    '-vf',
    `${chain.join(',')},scale=out_color_matrix=${matrices[space]}`,
    '-colorspace',
    space,
  ];
}

/** Runs the picture through a filter chain; without one everything is copied. */
export async function applyVideoFilter(options: VideoFilterOptions): Promise<void> {
  const { inputPath, outputPath, filterCommand } = options;
  const run = startingNow(options);
  const start = ['-y', '-i', inputPath];
  if (!filterCommand) return produce(outputPath, (output) => [...start, '-c', 'copy', output], run);
  const input = await describeInput(inputPath);
  const opening = pictureOpening(input, { keepHdr: true });
  const picture = [
    ...inOwnColors(input, [...opening, filterCommand]),
    ...encoderArguments(options.videoEncoder),
  ];
  await produceWithFallback(
    outputPath,
    // MP4 has no place for some kinds of sound, like the PCM of cameras.
    (output) =>
      ['copy', 'aac'].map((soundCodec) => [
        ...start,
        ...picture,
        '-c:a',
        soundCodec,
        '-pix_fmt',
        'yuv420p',
        output,
      ]),
    run,
  );
}
