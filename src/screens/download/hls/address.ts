import { originOf } from '../model/headers';

/**
 * An address in a playlist as a whole one; the phone's `URL` cannot do that. It is always one of the web,
 * so no playlist can name a file of the phone.
 */
export function resolveAddress(address: string, base: string): string {
  const url = join(address, base);
  if (!originOf(url)) throw new Error('播放列表含有无效的地址');
  return url;
}

function join(address: string, base: string): string {
  if (/^[a-z][a-z\d+.-]*:/i.test(address)) return address;
  const [, scheme, host, path] = /^([^:]*:)(\/\/[^/?#]*)([^?#]*)/.exec(base) ?? [];
  if (address.startsWith('//')) return `${scheme}${address}`;
  if (address.startsWith('/')) return `${scheme}${host}${address}`;
  const start = address.startsWith('?') ? path : path?.replace(/[^/]*$/, '');
  // Steps of "../" are taken by whoever sends the request.
  return `${scheme}${host}${start || '/'}${address}`;
}
