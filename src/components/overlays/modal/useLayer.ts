import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { closeLayer, type Layer, openLayer } from '../layers';

/** Draws the element above the whole app for as long as there is one. */
export function useLayer(element: ReactNode, isLeaving: boolean, onBack: () => void): void {
  const layer = useRef<Layer>(undefined);
  const back = useRef(onBack);
  back.current = onBack;

  const close = () => {
    if (layer.current) closeLayer(layer.current);
    layer.current = undefined;
  };

  useLayoutEffect(() => {
    if (!element) return close();
    layer.current ??= openLayer('dialog', element, () => back.current());
    layer.current.draw(element, isLeaving);
  });
  useLayoutEffect(() => close, []);
}
