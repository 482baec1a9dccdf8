import { produce } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import type { Size } from '@/tools/common/geometry';
import { framePath, progressFrom, writeFrames } from '../common/frames';

interface GifOptions {
  /** Pixels. */
  width: number;
  /** Gives the GIF its shape. */
  firstSize: Size;
  /** Seconds. */
  frameInterval: number;
}

/** One palette for all frames. */
const PALETTE = [
  'split[s0][s1]',
  '[s0]palettegen=max_colors=256:stats_mode=full[p]',
  '[s1][p]paletteuse=dither=bayer:bayer_scale=5',
].join(';');

const FRAMES_PERCENT = 35;

export const gifJob = ({ width, firstSize, frameInterval }: GifOptions): ExportJob => ({
  name: 'image_to_gif',
  extension: '.gif',
  commandFailure: '导出失败，请重试',
  async make(files) {
    const { inputs, outputPath, signal } = files;
    const folder = files.workPath('gif_temp');
    const size = {
      width,
      height: Math.max(1, Math.round((width * firstSize.height) / firstSize.width)),
    };
    await writeFrames(inputs, { folder, size, progress: FRAMES_PERCENT }, files);
    const command = (output: string) => [
      ...['-framerate', `${1 / frameInterval}`, '-i', framePath(folder, '%04d')],
      ...['-vf', PALETTE, '-loop', '0', '-y', output],
    ];
    const onProgress = progressFrom(FRAMES_PERCENT, inputs.length * frameInterval, files);
    await produce(outputPath, command, { signal, onProgress });
  },
});
