import type { LoadingOptions } from '@/services/overlays';
import { Manager } from './Manager';

/** Offered for the loading of an advertisement. */
export const AD_LOADING_CLOSABLE_AFTER_MS = 30000;

const AUTO_HIDE_MS = 60000;
/** Time that is left for pressing the close button. */
const CLOSABLE_MARGIN_MS = 45000;

/** After how long a call that nobody takes back ends by itself. */
export const computeLoadingAutoHideMs = (closableAfterMs?: number): number =>
  typeof closableAfterMs === 'number' && closableAfterMs >= 0
    ? Math.max(AUTO_HIDE_MS, closableAfterMs + CLOSABLE_MARGIN_MS)
    : AUTO_HIDE_MS;

let autoHide: ReturnType<typeof setTimeout> | undefined;
let autoHideMs = AUTO_HIDE_MS;

/** Runs as long as the card shows: one forgotten `hideLoading` must not lock the app. */
function restartAutoHide(): void {
  clearTimeout(autoHide);
  if (Manager.shared().visible) autoHide = setTimeout(hideLoading, autoHideMs);
}

/** Blocks the app with a busy sign until `hideLoading` has been called as often. */
export function showLoading(options: LoadingOptions = {}): void {
  autoHideMs = computeLoadingAutoHideMs(options.closableAfterMs);
  Manager.shared().show(options);
  restartAutoHide();
}

export function hideLoading(): void {
  Manager.shared().hide();
  restartAutoHide();
}

/** The user gives up waiting. */
export function dismissLoading(): void {
  Manager.shared().options.onClosableDismiss?.();
  hideLoading();
}
