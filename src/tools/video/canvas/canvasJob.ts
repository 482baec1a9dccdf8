import { adjustVideoCanvas } from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import {
  fitInside,
  hasSize,
  noSize,
  roundToEven,
  type Size,
  withLongerSide,
} from '@/tools/common/geometry';

export interface CanvasLook {
  /** Size of the canvas on the screen, in points. */
  canvasSize: Size;
  /** Above 0, it takes precedence over the colour. */
  blurValue: number;
  backgroundColor: string;
}

const longerSide = ({ width, height }: Size) => Math.max(width, height);

/** Exports the preview, enlarged until the canvas's longer side equals that of the video. */
export const canvasJob = ({ canvasSize, blurValue, backgroundColor }: CanvasLook): ExportJob => ({
  name: 'canvas_video',
  keepsLength: true,
  commandFailure: '导出失败，请重试',
  unreadable: () => '无法读取视频文件',
  async make(files) {
    const { picture = noSize } = files.input;
    if (!hasSize(canvasSize) || !hasSize(picture)) throw new ExportNotice('视频尺寸异常，请重试');
    const canvas = withLongerSide(canvasSize, longerSide(picture));
    const fitted = fitInside(canvas, picture);
    const [videoWidth, videoHeight] = [roundToEven(fitted.width), roundToEven(fitted.height)];
    await adjustVideoCanvas({
      ...files,
      canvasWidth: canvas.width,
      canvasHeight: canvas.height,
      videoWidth,
      videoHeight,
      backgroundColor,
      padX: (canvas.width - videoWidth) / 2,
      padY: (canvas.height - videoHeight) / 2,
      backgroundType: blurValue > 0 ? 'blur' : 'color',
      blurValue: (blurValue * longerSide(canvas)) / longerSide(canvasSize),
    });
  },
});
