import { originOf } from './webAddresses';

/** Removes the headers that contain credentials. */
export const withoutIdentity = (headers: Record<string, string> = {}): Record<string, string> =>
  Object.fromEntries(
    Object.entries(headers).filter(([name]) => !/^(cookie|authorization)$/i.test(name)),
  );

/**
 * Headers for another URL of a task, e.g. its cover or a segment. Credentials are only sent to the
 * origin of the task's own URL.
 */
export const headersFor = (url: string, taskUrl: string, headers: Record<string, string> = {}) =>
  originOf(url) === originOf(taskUrl) ? headers : withoutIdentity(headers);

/** Adds cookies, each as "name=value". They replace those of the same name. */
export function withCookies(headers: Record<string, string>, added: string[]) {
  if (!added.length) return headers;
  const name = Object.keys(headers).find((key) => /^cookie$/i.test(key)) ?? 'Cookie';
  const given = headers[name]?.split(/;\s*/).filter(Boolean) ?? [];
  const nameOf = (cookie: string) => cookie.split('=')[0];
  const replaced = new Set(added.map(nameOf));
  const kept = given.filter((cookie) => !replaced.has(nameOf(cookie)));
  return { ...headers, [name]: [...added, ...kept].join('; ') };
}
