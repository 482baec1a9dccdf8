import { exportVideoInPicture, keepRepetitions, makeSeekable } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { noSize } from '@/tools/common/geometry';

/** Fractions of the main video's size, so the window has the same aspect ratio. */
export interface PipPlacement {
  /** Top left corner. */
  position: { x: number; y: number };
  scale: number;
  opacity: number;
}

/** Its inputs are the main video and the one for the window, in this order. */
export const pipJob = ({ position, scale, opacity }: PipPlacement): ExportJob => ({
  name: 'pip_video',
  keepsLength: true,
  commandFailure: '导出失败，请重试',
  unreadable: () => '导出失败',
  async make(files) {
    const { width, height } = files.input.picture ?? noSize;
    const inset = await makeSeekable(files.inputs[1]!, files.workPath('inset', '.mkv'), files);
    await exportVideoInPicture({
      ...files,
      mainVideoPath: files.inputPath,
      pipVideoPath: inset.path,
      times: keepRepetitions(inset),
      opacity,
      pipX: Math.floor(width * position.x),
      pipY: Math.floor(height * position.y),
      pipWidth: width * scale,
      pipHeight: height * scale,
    });
  },
});
