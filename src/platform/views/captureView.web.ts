/*
 * Draws the view's DOM element on a canvas and writes that canvas to a file.
 */
import { writeCanvas } from './canvasFile.web';
import type { CaptureView } from './captureTypes';
import { drawElement } from './drawElement.web';

export const captureView: CaptureView = async (view, path, { quality = 1, width, height } = {}) => {
  if (!view.current) throw new Error('没有可保存的内容');
  const element = view.current as unknown as Element;
  // A `width` of 600 for an element 300 wide gives a scale of 2.
  const scale = width ? width / element.getBoundingClientRect().width : devicePixelRatio;
  const canvas = await drawElement(element, scale, height);
  await writeCanvas(canvas, path, quality);
};
