import { Image } from 'react-native';

const AT_ONCE = 4;

const waiting: string[] = [];
/** URLs that are queued or loading. */
const pending = new Set<string>();
let loading = 0;

function load(): void {
  while (loading < AT_ONCE && waiting.length) {
    const url = waiting.shift()!;
    const settle = () => {
      loading--;
      pending.delete(url);
      load();
    };
    loading++;
    Image.prefetch(url).then(settle, settle);
  }
}

/**
 * Prefetches pictures, a few at a time. Skips missing and empty URLs, which the server does send.
 */
export function prefetchImages(urls: unknown[]): void {
  for (const value of urls) {
    const url = typeof value === 'string' ? value.trim() : '';
    if (!url || pending.has(url)) continue;
    pending.add(url);
    waiting.push(url);
  }
  load();
}
