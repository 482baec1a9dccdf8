import { toBase64 } from '@/services/codec/base64';
import { utf8Bytes } from '@/services/codec/utf8';
import type { DownloadTaskOptions } from './DownloadTaskOptions';

const LOGIN = /^(\s*https?:\/\/)([^\s/?#]*)@/i;

function decoded(login: string): string {
  try {
    return decodeURIComponent(login);
  } catch {
    return login;
  }
}

/**
 * Moves the name and password in a URL to a header. The URL is stored, shown and copied, but the
 * header is only kept while the app runs.
 */
export function withoutLogin<T extends DownloadTaskOptions>(options: T): T {
  const { uri, poster, headers } = options;
  const login = LOGIN.exec(uri)?.[2];
  if (login === undefined) return options;
  const Authorization = `Basic ${toBase64(utf8Bytes(decoded(login)))}`;
  return {
    ...options,
    uri: uri.replace(LOGIN, '$1'),
    poster: poster?.replace(LOGIN, '$1'),
    headers: { Authorization, ...headers },
  };
}
