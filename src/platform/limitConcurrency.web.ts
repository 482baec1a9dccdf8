/**
 * Limits concurrency: runs at most `count` tasks at once and queues the others. Aborting a queued
 * task removes it.
 */
export function limitConcurrency(count: number) {
  let free = count;
  const waiting = new Set<() => void>();

  async function turn(signal?: AbortSignal): Promise<void> {
    signal?.throwIfAborted();
    if (free > 0) {
      free--;
      return;
    }
    await new Promise<void>((resolve, reject) => {
      waiting.add(resolve);
      signal?.addEventListener('abort', () => {
        // A task that has already started must react to the signal itself.
        if (waiting.delete(resolve)) reject(signal.reason);
      });
    });
  }

  return async <T>(work: () => Promise<T>, signal?: AbortSignal): Promise<T> => {
    await turn(signal);
    try {
      return await work();
    } finally {
      const [next] = waiting;
      if (next) {
        waiting.delete(next);
        next();
      } else free++;
    }
  };
}
