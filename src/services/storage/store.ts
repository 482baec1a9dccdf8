import { store } from '@/platform/store';

type Value = string | number | boolean;

/** Kept enciphered at rest; everything else lies in clear text. */
const secrets = new Set(['token']);

/** The phone's key-value store itself, for the few plain values that are read and written as they are. */
export const storage = {
  getString: (key: string): string | undefined => store.get(key),
  getNumber(key: string): number | undefined {
    const number = Number(store.get(key) || Number.NaN);
    return Number.isNaN(number) ? undefined : number;
  },
  set: (key: string, value: Value): void =>
    store.set(key, String(value), { secret: secrets.has(key) }),
  delete: (key: string): void => store.delete(key),
  clearAll: (): void => store.keys().forEach(store.delete),
};

// A store that an earlier build filled holds its secrets in clear text: write them anew, once.
if (!store.has('secrets-enciphered')) {
  for (const key of secrets) {
    const plain = store.get(key);
    if (plain !== undefined) storage.set(key, plain);
  }
  storage.set('secrets-enciphered', true);
}
