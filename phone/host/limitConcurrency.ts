/** Lets so many pieces of work run at once; the others wait in line, which an aborted one leaves. */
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
        // Once its turn has come, the work itself has to end.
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
