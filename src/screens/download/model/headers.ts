import { originOf } from '@/services/webAddresses';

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
