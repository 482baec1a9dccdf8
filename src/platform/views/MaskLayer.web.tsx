/*
 * Renders nothing; the mask is drawn on a new canvas when `toPng` is called, with the paths of the
 * latest render.
 */
import { useImperativeHandle } from 'react';
import type { MaskLayerProps } from './maskProps';

export function MaskLayer({ width, height, paths, ref }: MaskLayerProps) {
  useImperativeHandle(ref, () => ({
    async toPng() {
      const canvas = Object.assign(document.createElement('canvas'), { width, height });
      // Without an alpha channel, the canvas is black initially.
      const context = canvas.getContext('2d', { alpha: false });
      if (!context) return undefined;
      Object.assign(context, { fillStyle: '#FFFFFF', strokeStyle: '#FFFFFF' });
      Object.assign(context, { lineCap: 'round', lineJoin: 'round' });
      for (const { d, strokeWidth } of paths) {
        context.lineWidth = strokeWidth ?? 1;
        if (strokeWidth) context.stroke(new Path2D(d));
        else context.fill(new Path2D(d));
      }
      // Cuts off the prefix `data:image/png;base64,`, so that only the Base64 text is returned.
      return canvas.toDataURL('image/png').split(',')[1];
    },
  }));
  return null;
}
