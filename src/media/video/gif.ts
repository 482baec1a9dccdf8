import { decimal } from '../decimal';
import { produce } from '../execute';

export interface GifOptions {
  inputPath: string;
  outputPath: string;
  /** Seconds. */
  startTime?: number;
  duration?: number;
  fps?: number;
  width?: number;
  /** Follows the width when absent. */
  height?: number;
  /** How often it repeats; 0 for ever. */
  loop?: number;
  onProgress?(milliseconds: number): void;
}

export function gifArguments(options: GifOptions, output: string): string[] {
  const { inputPath, startTime = 0, duration = 0, fps = 10, loop = 0 } = options;
  const { width = 480, height = 0 } = options;
  const chain = [
    `fps=${decimal(fps)},scale=${width}:${height > 0 ? height : -1}:flags=lanczos,split[s0][s1]`,
    '[s0]palettegen=max_colors=256:stats_mode=full[p]',
    '[s1][p]paletteuse=dither=bayer:bayer_scale=5',
  ].join(';');
  return [
    ...(startTime > 0 ? ['-ss', decimal(startTime)] : []),
    ...(duration > 0 ? ['-t', decimal(duration)] : []),
    ...['-i', inputPath, '-vf', chain, '-loop', `${loop}`, '-y', output],
  ];
}

export const videoToGif = (options: GifOptions): Promise<void> =>
  produce(options.outputPath, (output) => gifArguments(options, output), options);
