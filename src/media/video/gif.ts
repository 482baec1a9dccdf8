import { decimal } from '../decimal';
import type { MediaInput } from '../input/describeInput';
import { pictureOpening } from '../input/openings';
import { type FileOptions, produceFrom } from '../input/produceFrom';

export interface GifOptions extends FileOptions {
  /** Seconds. */
  startTime?: number;
  duration?: number;
  fps?: number;
  width?: number;
  /** Follows the width when absent. */
  height?: number;
  /** How often it repeats; 0 for ever. */
  loop?: number;
}

function gifArguments(options: GifOptions, input: MediaInput, output: string): string[] {
  const { startTime = 0, duration = 0, fps = 10, loop = 0 } = options;
  const { width = 480, height = 0 } = options;
  const frames = [
    // First, so that only the frames that stay are converted.
    `fps=${decimal(fps)}`,
    ...pictureOpening(input, { keepOddSize: true }),
    `scale=${width}:${height > 0 ? height : -1}:flags=lanczos`,
  ];
  const chain = [
    `${frames.join(',')},split[s0][s1]`,
    '[s0]palettegen=max_colors=256:stats_mode=full[p]',
    '[s1][p]paletteuse=dither=bayer:bayer_scale=5',
  ].join(';');
  return [
    ...(startTime > 0 ? ['-ss', decimal(startTime)] : []),
    ...(duration > 0 ? ['-t', decimal(duration)] : []),
    ...['-i', input.path, '-vf', chain, '-loop', `${loop}`, '-y', output],
  ];
}

export const videoToGif = (options: GifOptions): Promise<void> =>
  produceFrom(options, (input, output) => gifArguments(options, input, output), {
    seeks: !!options.startTime,
  });
