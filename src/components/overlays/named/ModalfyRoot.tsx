import { reaction } from 'mobx';
import { type ReactNode, useEffect } from 'react';
import { Layer, Layers } from '../layers';
import { ModalViews, pressBack } from './ModalViews';
import { OpenModals } from './openModals';

/** Renders all named dialogs in one layer, and moves it to the top whenever one opens. */
function drawNamedModals(): () => void {
  const layers = Layers.shared();
  const layer = new Layer('dialog', <ModalViews />, {
    onBack: pressBack,
    covers: () => !!OpenModals.shared().front,
  });
  const stop = reaction(
    () => OpenModals.shared().top?.id ?? 0,
    (newest, before = 0) => {
      if (newest > before) layers.raise(layer);
      else if (!newest) layers.remove(layer);
    },
    { fireImmediately: true },
  );
  return () => {
    stop();
    layers.remove(layer);
  };
}

/** Must wrap the app; without it, named dialogs are not rendered. */
export function ModalfyRoot({ children }: { children?: ReactNode }) {
  useEffect(drawNamedModals, []);
  return children;
}
