import { overlays } from '../overlays';

let last = { text: '', time: 0 };

/** Behind the rejection, so that what its caller shows or hides at once comes first. */
export const afterCurrentJob = (run: () => void): void => void setTimeout(run, 0);

/** The same reason is told once in three seconds; it comes last, over the general text of a caller. */
export const showRequestErrorToast = (text: string): void =>
  afterCurrentJob(() => {
    const now = Date.now();
    if (text === last.text && now - last.time < 3000) return;
    last = { text, time: now };
    overlays.showToast(text, { type: 'error' });
  });
