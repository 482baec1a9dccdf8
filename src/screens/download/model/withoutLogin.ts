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

/** Splits a URL into the one without name and password, and the header that has them. */
function splitLogin(url: string): { url: string; headers?: Record<string, string> } {
  const login = LOGIN.exec(url)?.[2];
  if (!login) return { url };
  // A name without a password, like a token, also ends with a colon.
  const text = decoded(login.includes(':') ? login : `${login}:`);
  const headers = { Authorization: `Basic ${toBase64(utf8Bytes(text))}` };
  return { url: url.replace(LOGIN, '$1'), headers };
}

/**
 * Moves the names and passwords in a task's URLs to headers. The URLs are stored, shown and copied,
 * but these headers are only kept while the app runs.
 */
export function withoutLogin<T extends DownloadTaskOptions>(options: T): T {
  const own = splitLogin(options.uri);
  const sound = splitLogin(options.needMergedAudioUri ?? '');
  return {
    ...options,
    uri: own.url,
    headers: own.headers ? { ...own.headers, ...options.headers } : options.headers,
    poster: options.poster?.replace(LOGIN, '$1'),
    needMergedAudioUri: sound.url || undefined,
    audioHeaders: sound.headers ?? options.audioHeaders,
  };
}
