import { execute, produce } from '../execute';
import { unlink } from '../files';
import { describeInput, type MediaInput } from '../input/describeInput';
import { normalizeVideoFilters } from '../input/normalize';
import { type FileOptions, withRange } from '../input/produceFrom';
import { openInput } from '../input/range';
import { generateOutputPath } from '../paths';

export interface GifOptions extends FileOptions {
  /** Seconds. */
  startTime?: number;
  duration?: number;
  fps?: number;
  width?: number;
  /** Keeps the aspect ratio by default. */
  height?: number;
  /** Number of repetitions; 0 means endless. */
  loop?: number;
}

const MAKE_PALETTE = 'palettegen=max_colors=256:stats_mode=full';
const USE_PALETTE = 'paletteuse=dither=bayer:bayer_scale=5';
/** By default, FFmpeg would take the largest video of a motion photo, which is its still. */
const PICTURE = ['-map', '0:V:0'];
/**
 * In a single run, all frames wait in memory for the palette, with four bytes per pixel. Larger
 * GIFs take two runs.
 */
const MAX_WAITING_BYTES = 300e6;

async function writeGif(options: GifOptions, input: MediaInput): Promise<void> {
  const { fps = 10, loop = 0, width = 480, height = 0 } = options;
  const source = openInput(input);
  const frames = [
    ...normalizeVideoFilters(input, { fps, keepOddSize: true }),
    `scale=${width}:${height > 0 ? height : -1}:flags=lanczos`,
  ].join(',');
  const write = (filters: string[]) =>
    produce(
      options.outputPath,
      (output) => [...source, ...filters, '-loop', `${loop}`, '-y', output],
      options,
    );

  const { picture, range, duration } = input;
  const rows = height || (picture ? (width * picture.height) / picture.width : width);
  const frameCount = (range?.length ?? duration) * fps;
  if (frameCount * width * rows * 4 <= MAX_WAITING_BYTES) {
    return write([
      ...PICTURE,
      ...['-vf', `${frames},split[s0][s1];[s0]${MAKE_PALETTE}[p];[s1][p]${USE_PALETTE}`],
    ]);
  }
  const palette = generateOutputPath('png');
  try {
    await execute([...source, ...PICTURE, '-vf', `${frames},${MAKE_PALETTE}`, '-y', palette], {
      ...options,
      onProgress: undefined,
    });
    await write(['-i', palette, '-filter_complex', `[0:V:0]${frames}[s];[s][1:v]${USE_PALETTE}`]);
  } finally {
    await unlink(palette).catch(() => {});
  }
}

export async function videoToGif(options: GifOptions): Promise<void> {
  const input = await describeInput(options.inputPath);
  const { startTime = 0, duration } = options;
  const length = duration || input.duration - startTime;
  const write = (part: MediaInput) => writeGif(options, part);
  await (startTime > 0 || length > 0
    ? withRange(input, { start: startTime, length }, options, write)
    : write(input));
}
