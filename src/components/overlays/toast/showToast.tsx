/*
 * Keeps one toast at a time by remembering its layer and a single timer, which first measures the
 * display time and then the fade.
 */
import type { ToastOptions } from '@/services/overlays';
import { closeLayer, type Layer, openLayer } from '../layers';
import { TOAST_LEAVE_MS, Toast } from './Toast';

let shown: Layer | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

/** Shows a short message, which replaces the current one. */
export function showToast(message: string, options: ToastOptions = {}): void {
  const { duration = 2000, ...look } = options;
  clearTimeout(timer);
  if (shown) closeLayer(shown);

  const layer = openLayer('notice', <Toast message={message} {...look} />);
  shown = layer;
  // By default the fade starts after 2000 ms and the layer closes at 2150 ms. Both steps use
  // `timer`, so a new toast cancels whichever is pending.
  timer = setTimeout(() => {
    layer.draw(<Toast message={message} {...look} isLeaving />);
    timer = setTimeout(() => closeLayer(layer), TOAST_LEAVE_MS);
  }, duration);
}
