import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { OpenScreens } from '@/services/OpenScreens';
import { closeLayer, type Layer, openLayer } from '../layers';
import { useOwner } from '../OwnedLayer';

/**
 * Renders `element` in a layer above the whole app; a falsy element closes the layer. While another
 * screen is shown, the layer is hidden.
 */
export function useLayer(
  element: ReactNode,
  isLeaving: boolean,
  onBack: () => void,
  onError = onBack,
  covers = true,
): void {
  const route = useOwner();
  const layer = useRef<Layer>(undefined);
  const handlers = useRef({ onBack, onError });
  handlers.current = { onBack, onError };

  const close = () => {
    if (layer.current) closeLayer(layer.current);
    layer.current = undefined;
  };

  useLayoutEffect(() => {
    if (!element) return close();
    layer.current ??= openLayer('dialog', element, {
      owners: OpenScreens.shared().ownersOfNew(route),
      onBack() {
        handlers.current.onBack();
        return true;
      },
      onError: () => handlers.current.onError(),
      covers: () => covers,
    });
    layer.current.draw(element, isLeaving);
  });
  useLayoutEffect(() => close, []);
}
