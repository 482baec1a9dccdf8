import { logError } from '../logError';
import { showToast } from '../overlays';
import { saveFailure } from '../storageFull';
import { getRejectMsg, RequestRejectError } from './RequestRejectError';

/** Errors that the user has already been told about. */
const reported = new WeakSet<object>();
let last = { text: '', time: 0 };

/** Runs on the next tick, so the caller's `catch` updates the UI before our toast or dialog. */
export const runAfterCurrentStack = (run: () => void): void => void setTimeout(run, 0);

/**
 * Shows an error toast, but the same text only once in three seconds. Runs late, so that it
 * replaces the caller's general message.
 */
export const showRequestErrorToast = (text: string): void =>
  runAfterCurrentStack(() => {
    const now = Date.now();
    if (text === last.text && now - last.time < 3000) return;
    last = { text, time: now };
    showToast(text, { type: 'error' });
  });

export function markReported<Failure extends object>(failure: Failure): Failure {
  reported.add(failure);
  return failure;
}

/**
 * For the `catch` behind every tap: shows an error, unless the user has already seen it. The
 * request layer shows none for lost connections, timeouts, used-up quotas and silent calls.
 */
export function reportFailure(failure: unknown, text = '网络异常，请重试'): void {
  if (typeof failure === 'object' && failure) {
    if (reported.has(failure)) return;
    reported.add(failure);
  }
  logError(failure);
  const refusal = failure instanceof RequestRejectError ? failure : undefined;
  if (refusal?.dialogShown) return;
  const reason = refusal?.msg || refusal?.response?.msg || saveFailure(failure, text);
  showToast(reason, { type: 'error' });
}

/**
 * The error's message, or the server's, if it is in Chinese and so meant for the user; else
 * `fallback`. System errors are in English.
 */
export function errorMessage(error: unknown, fallback: string): string {
  const text = error instanceof Error ? error.message : getRejectMsg(error);
  return saveFailure(error, text && /[\u4e00-\u9fff]/.test(text) ? text : fallback);
}
