import { Image } from 'react-native';

const AT_ONCE = 4;

const waiting: string[] = [];
/** Those that wait and those that load. */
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

/** Fetches pictures ahead, a few at a time. The server leaves some out, or sends them empty. */
export function prefetchImages(urls: unknown[]): void {
  for (const value of urls) {
    const url = typeof value === 'string' ? value.trim() : '';
    if (!url || pending.has(url)) continue;
    pending.add(url);
    waiting.push(url);
  }
  load();
}
