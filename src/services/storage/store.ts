import { store } from '@/platform/store';

type Value = string | number | boolean;

/** Keys that are stored encrypted. */
const secrets = new Set(['token']);

/** Direct access to the key-value store, for plain values. Everything else uses `getStorage`. */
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

// Older builds stored these secrets in plain text: write them again, once, to encrypt them.
if (!store.has('secrets-enciphered')) {
  for (const key of secrets) {
    const plain = store.get(key);
    if (plain !== undefined) storage.set(key, plain);
  }
  storage.set('secrets-enciphered', true);
}
