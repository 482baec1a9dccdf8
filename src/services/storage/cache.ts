import type { StorageKey, StoredValues } from './keys';
import { getStorage, setStorage } from './values';

/** Where the last good answer of the server is kept. */
export interface Cache<T> {
  read(): T | undefined;
  write(value: T): void;
}

/** The whole value of a key. */
export const cacheAt = <Key extends StorageKey>(key: Key): Cache<StoredValues[Key]> => ({
  read: () => getStorage(key),
  write: (value) => setStorage(key, value),
});

/** One entry of a cache that holds a map by id. The empty id has none. */
export function cacheEntry<T>(map: Cache<Record<string, T>>, id: string): Cache<T> {
  const entries = () => {
    const stored = map.read();
    return typeof stored === 'object' ? stored : {};
  };
  return {
    read() {
      const known = id ? entries() : {};
      return Object.hasOwn(known, id) ? known[id] : undefined;
    },
    write(value) {
      if (id) map.write({ ...entries(), [id]: value });
    },
  };
}
