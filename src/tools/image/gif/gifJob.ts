import { produce } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import type { Size } from '@/tools/common/geometry';
import { framePath, progressFrom, writeFrames } from '../common/frames';
import { unreadablePicture } from '../common/still';

interface GifOptions {
  /** In pixels. */
  width: number;
  /** Determines the aspect ratio. */
  firstSize: Size;
  /** In seconds. */
  frameInterval: number;
}

/** Phones lack the memory for taller frames. The format itself ends at 65,535 pixels. */
const MAX_HEIGHT = 16_000;

/** A very long first picture makes the GIF narrower than asked for. */
function sizeOf(width: number, first: Size): Size {
  const height = Math.min(MAX_HEIGHT, (width * first.height) / first.width);
  const pixels = (length: number) => Math.max(1, Math.round(length));
  return { width: pixels((height * first.width) / first.height), height: pixels(height) };
}

/** Uses one palette for all frames. */
const PALETTE = [
  'split[s0][s1]',
  '[s0]palettegen=max_colors=256:stats_mode=full[p]',
  '[s1][p]paletteuse=dither=bayer:bayer_scale=5',
].join(';');

const FRAMES_PERCENT = 35;

export const gifJob = ({ width, firstSize, frameInterval }: GifOptions): ExportJob => ({
  name: 'image_to_gif',
  extension: '.gif',
  usesStills: true,
  commandFailure: '导出失败，请重试',
  unreadable: unreadablePicture,
  async make(files) {
    const { inputs, outputPath, signal } = files;
    const folder = files.workPath('gif_temp');
    const size = sizeOf(width, firstSize);
    await writeFrames(inputs, { folder, size, progress: FRAMES_PERCENT }, files);
    const command = (output: string) => [
      ...['-framerate', `${1 / frameInterval}`, '-i', framePath(folder, '%04d')],
      ...['-vf', PALETTE, '-loop', '0', '-y', output],
    ];
    const onProgress = progressFrom(FRAMES_PERCENT, inputs.length * frameInterval, files);
    await produce(outputPath, command, { signal, onProgress });
  },
});
