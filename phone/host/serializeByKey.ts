const lines = new Map<string, Promise<unknown>>();

/** Work on one thing happens one after another, in the order in which it was asked for. */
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
