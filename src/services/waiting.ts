import { afterDialogsLeft } from './overlays';

export const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(() => resolve(), milliseconds);
  });

/** Waits for work, but no longer than that; reaching the limit just goes on. */
export const waitAtMost = (limit: number, work: Promise<unknown>): Promise<unknown> =>
  Promise.race([work, wait(limit)]);

/** Resolves when what was just changed has been drawn and the dialogs that are closing have gone. */
export async function afterInteractions(): Promise<void> {
  await new Promise(requestAnimationFrame);
  await afterDialogsLeft();
}

declare const requestIdleCallback: ((run: () => void) => number) | undefined;

/** Resolves when there is nothing to draw or to answer; Safari cannot tell, and waits a moment instead. */
export const whenIdle = (): Promise<void> =>
  typeof requestIdleCallback === 'function'
    ? new Promise((resolve) => requestIdleCallback(() => resolve()))
    : wait(200);
