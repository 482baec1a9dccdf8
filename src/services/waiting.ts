export const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(() => resolve(), milliseconds);
  });

/** Waits for work, but no longer than that; reaching the limit just goes on. */
export const atMost = (limit: number, work: Promise<unknown>): Promise<unknown> =>
  Promise.race([work, wait(limit)]);
