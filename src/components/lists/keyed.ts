/**
 * Pairs each entry with a key made from its name. The server's lists often have no ids, and
 * their names may repeat or be missing, so each key also counts the entries of that name before it.
 */
export function keyed<T>(
  items: readonly T[] | undefined,
  nameOf: (item: T) => unknown = String,
): [key: string, item: T][] {
  const counts = new Map<string, number>();
  return (items ?? []).map((item) => {
    const name = String(nameOf(item));
    const count = counts.get(name) ?? 0;
    counts.set(name, count + 1);
    return [`${name}-${count}`, item];
  });
}
