import type { ReactNode } from 'react';
import { hapticWarning } from '@/services/haptics';
import type { Close } from '@/services/overlays';
import { closeLayer, openLayer } from './layers';

/** Renders any element above the whole app until `close` is called. There is no exit animation. */
export function showOverlayModal(render: (close: Close) => ReactNode): Close {
  hapticWarning();
  const layer = openLayer('dialog', null);
  const close = () => closeLayer(layer);
  layer.draw(render(close));
  return close;
}
