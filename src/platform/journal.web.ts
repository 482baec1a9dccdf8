import type { LeftOver } from './contracts/KeyValue';

const place = 'phone.pending';

/** Returns the writes that the previous page could not send before it closed. */
export function leftOver(): LeftOver[] {
  const text = globalThis.localStorage?.getItem(place);
  globalThis.localStorage?.removeItem(place);
  return text ? JSON.parse(text) : [];
}

export function keepOnExit(pending: () => LeftOver[]): void {
  addEventListener('pagehide', () => {
    const entries = pending();
    if (entries.length) localStorage.setItem(place, JSON.stringify(entries));
  });
}
