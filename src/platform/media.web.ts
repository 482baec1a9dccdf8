import { boot } from './boot.web';

const loadedByPhone = /^(file|content|https?):\/\//;

/**
 * URL at which the local phone serves media: its own files, and remote ones with the request
 * headers that they need, without a referrer, and readable from a canvas.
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
