import { fail } from '../fail.ts';

/** An answer that is not the file. */
export function refused(status: number, retryAfter = '') {
  // The header holds seconds or a date.
  const asked = Number(retryAfter) * 1000 || Date.parse(retryAfter) - Date.now();
  const retryAfterMs = Math.max(0, asked || 0);
  return Object.assign(fail(`HTTP_${status}`, `HTTP ${status}`), { status, retryAfterMs });
}

/** The server gives no parts of the file, or parts of another one: it has to come as a whole. */
export const partsRefused = fail('PARTS', 'No parts of this file');

const codeOf = (error: unknown) => (error as NodeJS.ErrnoException).code ?? '';

/** Whether asking again may help: the connection failed, the server is busy, or the partial file went away. */
export function isPassing(error: unknown): boolean {
  const { status } = error as { status?: number };
  if (status) return status >= 500 || status === 408 || status === 429;
  return /^(ECONN|ETIMEDOUT|EPIPE|EAI_|ENOTFOUND|EHOST|ENET|HPE_|ENOENT|CUT)/.test(codeOf(error));
}

/** What the user reads when a download has failed. */
export function explain(error: unknown): string {
  const code = codeOf(error);
  if (code === 'ENOSPC' || code === 'EDQUOT') return '存储空间不足';
  if (/^(ERROR_PAGE|INCOMPLETE|HTTP_)/.test(code)) return (error as Error).message;
  return isPassing(error) ? '网络连接失败' : '下载失败';
}
