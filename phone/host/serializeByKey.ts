const lines = new Map<string, Promise<unknown>>();

/** Runs tasks with the same key one after another, in the order of the calls. */
export function serializeByKey<T>(thing: string, work: () => Promise<T>): Promise<T> {
  const before = lines.get(thing) ?? Promise.resolve();
  const mine = before.then(work);
  const ended = mine
    .catch(() => {})
    .then(() => {
      if (lines.get(thing) === ended) lines.delete(thing);
    });
  lines.set(thing, ended);
  return mine;
}
