import { originOf } from '@/services/webAddresses';

/** Without the headers that log the user in. */
export const withoutIdentity = (headers: Record<string, string> = {}): Record<string, string> =>
  Object.fromEntries(
    Object.entries(headers).filter(([name]) => !/^(cookie|authorization)$/i.test(name)),
  );

/** A task's headers for its cover or a segment: the user's login is for the server of its own address alone. */
export const headersFor = (url: string, taskUrl: string, headers: Record<string, string> = {}) =>
  originOf(url) === originOf(taskUrl) ? headers : withoutIdentity(headers);
