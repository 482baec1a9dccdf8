import type { StorageKey, StoredValues } from './keys';
import { getStorage, setStorage } from './values';

/** Storage for the server's last good response. */
export interface Cache<T> {
  read(): T | undefined;
  write(value: T): void;
}

/** A cache that stores its value under one storage key. */
export const cacheAt = <Key extends StorageKey>(key: Key): Cache<StoredValues[Key]> => ({
  read: () => getStorage(key),
  write: (value) => setStorage(key, value),
});

/** A cache for one entry of a stored map. With an empty id it reads and writes nothing. */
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
