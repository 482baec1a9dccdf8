import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { closeLayer, type Layer, openLayer } from '../layers';

/** Draws the element above the whole app for as long as there is one. */
export function useLayer(
  element: ReactNode,
  isLeaving: boolean,
  onBack: () => void,
  onError = onBack,
): void {
  const layer = useRef<Layer>(undefined);
  const handlers = useRef({ onBack, onError });
  handlers.current = { onBack, onError };

  const close = () => {
    if (layer.current) closeLayer(layer.current);
    layer.current = undefined;
  };

  useLayoutEffect(() => {
    if (!element) return close();
    layer.current ??= openLayer(
      'dialog',
      element,
      () => handlers.current.onBack(),
      () => handlers.current.onError(),
    );
    layer.current.draw(element, isLeaving);
  });
  useLayoutEffect(() => close, []);
}
