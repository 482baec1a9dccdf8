import { fail } from '../fail.ts';

/** The error for an HTTP response that is not the requested file. */
export function responseError(status: number, retryAfter = '') {
  // "Retry-After" holds seconds or a date.
  const asked = Number(retryAfter) * 1000 || Date.parse(retryAfter) - Date.now();
  const retryAfterMs = Math.max(0, asked || 0);
  return Object.assign(fail(`HTTP_${status}`, `HTTP ${status}`), { status, retryAfterMs });
}

/** The server sent no byte ranges, or those of another file: start again without them. */
export const partsRefused = fail('PARTS', 'No parts of this file');

const codeOf = (error: unknown) => (error as NodeJS.ErrnoException).code ?? '';

/**
 * Whether a retry may help: the connection failed, the server is busy, or the partial file was
 * deleted.
 */
export function isRetryable(error: unknown): boolean {
  const { status } = error as { status?: number };
  // 501 means that the server does not support the request, such as one for a byte range.
  if (status) return (status >= 500 && status !== 501) || status === 408 || status === 429;
  return /^(ECONN|ETIMEDOUT|EPIPE|EAI_|ENOTFOUND|EHOST|ENET|HPE_|ENOENT|CUT)/.test(codeOf(error));
}

/** Whether the connection failed, not the server. */
export const isOffline = (error: unknown): boolean =>
  !(error as { status?: number }).status && isRetryable(error);

/** The message that the user sees when a download has failed. */
export function failureMessage(error: unknown): string {
  const code = codeOf(error);
  if (code === 'ENOSPC' || code === 'EDQUOT') return '存储空间不足';
  if (/^(ERROR_PAGE|INCOMPLETE|HTTP_)/.test(code)) return (error as Error).message;
  return isOffline(error) ? '网络连接失败' : '下载失败';
}
