import { afterDialogsLeft } from './overlays';

export const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(() => resolve(), milliseconds);
  });

/** Waits for `work`, but for at most `limit` milliseconds; a timeout does not throw. */
export const waitAtMost = (limit: number, work: Promise<unknown>): Promise<unknown> =>
  Promise.race([work, wait(limit)]);

/** Resolves after the last state change has been rendered and all closing dialogs are gone. */
export async function afterInteractions(): Promise<void> {
  await new Promise(requestAnimationFrame);
  await afterDialogsLeft();
}

declare const requestIdleCallback: ((run: () => void) => number) | undefined;

/** Resolves when the browser is idle. Safari has no such callback, so it waits 200 ms there. */
export const whenIdle = (): Promise<void> =>
  typeof requestIdleCallback === 'function'
    ? new Promise((resolve) => requestIdleCallback(() => resolve()))
    : wait(200);
