import { reaction } from 'mobx';
import { type ReactNode, useEffect } from 'react';
import { Layer, Layers } from '../layers';
import { ModalViews, pressBack } from './ModalViews';
import { OpenModals } from './openModals';

/** All named dialogs share one layer; opening one brings it above a sheet that opened before. */
function drawNamedModals(): () => void {
  const layers = Layers.shared();
  const layer = new Layer('dialog', <ModalViews />, pressBack);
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

/** Without this around the app, named dialogs stay unseen. */
export function ModalfyRoot({ children }: { children?: ReactNode }) {
  useEffect(drawNamedModals, []);
  return children;
}
