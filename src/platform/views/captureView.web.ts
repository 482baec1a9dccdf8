import { writeCanvas } from './canvasFile.web';
import type { CaptureView } from './captureTypes';
import { drawElement } from './drawElement.web';

export const captureView: CaptureView = async (view, path, { quality = 1 } = {}) => {
  if (!view.current) throw new Error('没有可保存的内容');
  const canvas = await drawElement(view.current as unknown as Element, devicePixelRatio);
  await writeCanvas(canvas, path, quality);
};
