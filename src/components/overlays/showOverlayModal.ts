import type { ReactNode } from 'react';
import { hapticWarning } from '@/services/haptics';
import { OpenScreens } from '@/services/OpenScreens';
import type { Close } from '@/services/overlays';
import { closeLayer, openLayer } from './layers';

/**
 * Renders any element above the current screen until `close` is called. There is no exit animation.
 */
export function showOverlayModal(render: (close: Close) => ReactNode): Close {
  hapticWarning();
  const { currentKey } = OpenScreens.shared();
  const layer = openLayer('dialog', null, {
    owners: currentKey ? [currentKey] : [],
    onError: () => close(),
  });
  const close = () => closeLayer(layer);
  layer.draw(render(close));
  return close;
}
