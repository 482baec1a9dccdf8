/*
 * Keeps string values in memory and hands each change to the native module. A change stays in
 * `pending` until its latest write succeeds, and `keepOnExit` can read what is still there.
 * Entries from `leftOver` go through the same `set` and `delete` on loading.
 */
import { keepOnExit, leftOver } from './journal';
import { module } from './module';

// Key-value store, loaded before any other module runs. Reads are synchronous, from memory; writes
// are sent in order.
const phone = module('KeyValue');
const values = new Map(Object.entries(phone?.constants.values ?? {}));
const pending = new Map<string, { generation: number; value: string | null; secret: boolean }>();
let generation = 0;

function write(key: string, value: string | null, secret: boolean): void {
  if (!phone) return;
  const mine = ++generation;
  pending.set(key, { generation: mine, value, secret });
  // Tells writes of one key apart: if `old` is generation 1 and `new` is 2, the end of 1 neither
  // clears the entry nor repeats the write.
  const isLatest = () => pending.get(key)?.generation === mine;
  phone.write(key, value, secret).then(
    () => isLatest() && pending.delete(key),
    (error) => {
      // After any other failure, the entry stays pending but is not sent again here.
      if (error.code !== 'DISCONNECTED') console.error(`Could not store ${key}: ${error.message}`);
      else if (isLatest()) write(key, value, secret);
    },
  );
}

export const store = {
  get: (key: string): string | undefined => values.get(key),
  has: (key: string): boolean => values.has(key),
  keys: (): string[] => [...values.keys()],
  set(key: string, value: string, options: { secret?: boolean } = {}): void {
    values.set(key, value);
    write(key, value, options.secret ?? false);
  },
  delete(key: string): void {
    values.delete(key);
    write(key, null, false);
  },
};

for (const [key, value] of leftOver()) {
  if (value === null) store.delete(key);
  else store.set(key, value);
}
// The journal is not encrypted, so secrets are left out.
keepOnExit(() => [...pending].filter(([, p]) => !p.secret).map(([key, p]) => [key, p.value]));
