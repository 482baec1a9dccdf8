import { parseJson } from '../json';
import { caps, isReadable, type StorageKey, type StoredValues } from './keys';
import { syncAuthToken } from './quickFloat';
import { storage } from './store';

/** Returns the value given to `setStorage`; undefined for keys that are not listed as readable. */
export function getStorage<Key extends StorageKey>(key: Key): StoredValues[Key] | undefined {
  const text = isReadable(key) ? storage.getString(key) : undefined;
  // Not parsed: a token of digits must stay a string.
  const parsed = text === undefined || key === 'token' ? undefined : parseJson(text);
  return (parsed === undefined ? text : (parsed ?? undefined)) as StoredValues[Key] | undefined;
}

export function setStorage<Key extends StorageKey>(key: Key, value: StoredValues[Key]): void {
  try {
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    if (text !== undefined) storage.set(key, text);
  } catch {}
  if (key === 'token' && typeof value === 'string') syncAuthToken(value);
}

export function removeStorage(key: StorageKey): void {
  storage.delete(key);
  if (key === 'token') syncAuthToken(null);
}

type ItemOf<List> = List extends readonly (infer Item)[] ? Item : never;

/**
 * Adds an item to the front of a stored list. If that exceeds the list's cap, the oldest item is
 * dropped.
 */
export function setArrayStorage<Key extends StorageKey>(
  key: Key,
  item: ItemOf<StoredValues[Key]>,
): void {
  const stored = getStorage(key);
  const list = [item, ...(Array.isArray(stored) ? stored : [])];
  if (list.length > (caps[key] ?? Number.POSITIVE_INFINITY)) list.pop();
  setStorage(key, list as never);
}

export function clearStorage(): void {
  storage.clearAll();
  syncAuthToken(null);
}

export const syncQuickFloatAuthTokenFromStorage = (): void => syncAuthToken(getStorage('token'));
