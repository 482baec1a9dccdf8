import type { ReactNode } from 'react';
import { hapticWarning } from '@/services/haptics';
import type { Close } from '@/services/overlays';
import { closeLayer, openLayer } from './layers';

/** Draws any element above the whole app until `close` is called; it leaves at once. */
export function showOverlayModal(render: (close: Close) => ReactNode): Close {
  hapticWarning();
  const layer = openLayer('dialog', null);
  const close = () => closeLayer(layer);
  layer.draw(render(close));
  return close;
}
