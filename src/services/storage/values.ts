import { caps, isReadable, type ReadableKey } from './keys';
import { syncAuthToken } from './quickFloat';
import { storage } from './store';

export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** The value as it was given to `setStorage`; nothing for keys outside the readable list. */
export function getStorage<T = unknown>(key: ReadableKey): T | undefined {
  const text = isReadable(key) ? storage.getString(key) : undefined;
  // A token of digits must stay the text that it is.
  if (text === undefined || key === 'token') return text as T | undefined;
  return parseJson(text) as T;
}

export function setStorage(key: string, value: unknown): void {
  try {
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    if (text !== undefined) storage.set(key, text);
  } catch {}
  if (key === 'token' && typeof value === 'string') syncAuthToken(value);
}

export function removeStorage(key: string): void {
  storage.delete(key);
  if (key === 'token') syncAuthToken(null);
}

/** Puts an item in front of a list; a list with a cap then loses its oldest one. */
export function setArrayStorage(key: ReadableKey, item: unknown): void {
  const stored = getStorage<unknown[]>(key);
  const list = [item, ...(Array.isArray(stored) ? stored : [])];
  if (list.length > (caps[key] ?? Number.POSITIVE_INFINITY)) list.pop();
  setStorage(key, list);
}

export function clearStorage(): void {
  storage.clearAll();
  syncAuthToken(null);
}

export const syncQuickFloatAuthTokenFromStorage = (): void =>
  syncAuthToken(getStorage<string>('token'));
