import { logError } from '../logError';
import { showToast } from '../overlays';
import { RequestRejectError } from './RequestRejectError';

/** The failures of which the user knows. */
const reported = new WeakSet<object>();
let last = { text: '', time: 0 };

/** Behind the rejection, so that what its caller shows or hides at once comes first. */
export const runAfterCurrentStack = (run: () => void): void => void setTimeout(run, 0);

/** The same reason is told once in three seconds; it comes last, over the general text of a caller. */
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
 * For every `catch` behind a tap: says what is still unsaid, and nothing twice. The request layer
 * is silent about a lost connection, a time-out, a used-up quota and the failures of silent calls.
 */
export function reportFailure(failure: unknown, text = '网络异常，请重试'): void {
  if (typeof failure === 'object' && failure) {
    if (reported.has(failure)) return;
    reported.add(failure);
  }
  logError(failure);
  const refusal = failure instanceof RequestRejectError ? failure : undefined;
  if (refusal?.dialogShown) return;
  showToast(refusal?.msg || refusal?.response?.msg || text, { type: 'error' });
}

/** A failure's own text when that is meant for the user; the system's are in English, and a refusal has none. */
export const errorMessage = (error: unknown, fallback: string): string =>
  error instanceof Error && /[\u4e00-\u9fff]/.test(error.message) ? error.message : fallback;
