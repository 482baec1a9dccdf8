import { boot } from './boot.web';

const loadedByPhone = /^(file|content|https?):\/\//;

/**
 * The phone loads its own files for the page, and pictures and media of others as well: with the
 * headers that they demand, without a sender's address, and so that the page can read what it drew.
 */
export function mediaUrl(
  uri: string,
  headers: Record<string, string> = {},
  { small = false } = {},
): string {
  if (!loadedByPhone.test(uri) || uri.startsWith(location.origin)) return uri;
  const query = new URLSearchParams({ uri });
  if (Object.keys(headers).length) query.set('headers', JSON.stringify(headers));
  if (small) query.set('small', '1');
  return `/phone/${boot.key}/media?${query}`;
}
