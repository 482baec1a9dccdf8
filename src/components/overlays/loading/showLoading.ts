import type { LoadingOptions } from '@/services/overlays';
import { Manager } from './Manager';

/** Delay before the close button appears while an advertisement loads. */
export const AD_LOADING_CLOSABLE_AFTER_MS = 30000;

const AUTO_HIDE_MS = 60000;
/** Time for the user to press the close button. */
const CLOSABLE_MARGIN_MS = 45000;

/** Milliseconds after which a missing `hideLoading` call is made up for. */
export const computeLoadingAutoHideMs = (closableAfterMs?: number): number =>
  typeof closableAfterMs === 'number' && closableAfterMs >= 0
    ? Math.max(AUTO_HIDE_MS, closableAfterMs + CLOSABLE_MARGIN_MS)
    : AUTO_HIDE_MS;

let autoHide: ReturnType<typeof setTimeout> | undefined;
/** Undefined if the indicator stays until it is hidden. */
let autoHideMs: number | undefined;

/** Restarts the timeout that keeps a missing `hideLoading` call from blocking the app forever. */
function restartAutoHide(): void {
  clearTimeout(autoHide);
  const { visible } = Manager.shared();
  if (visible && autoHideMs) autoHide = setTimeout(hideLoading, autoHideMs);
}

/** Shows a loading indicator that blocks the app. Every call needs a call of `hideLoading`. */
export function showLoading(options: LoadingOptions = {}): void {
  const { hasNoTimeout, closableAfterMs } = options;
  // A call during long work must not give that a timeout.
  const isEndless = hasNoTimeout || (Manager.shared().visible && !autoHideMs);
  autoHideMs = isEndless ? undefined : computeLoadingAutoHideMs(closableAfterMs);
  Manager.shared().show(options);
  restartAutoHide();
}

export function hideLoading(): void {
  Manager.shared().hide();
  restartAutoHide();
}

/** Called when the user presses the close button. */
export function dismissLoading(): void {
  Manager.shared().options.onClosableDismiss?.();
  hideLoading();
}
