import { RequestRejectError } from './request/RequestRejectError';
import { withoutQueries } from './webAddresses';

/** The server refused the request, or the user cancelled: not worth logging. */
function isExpected(error: unknown): boolean {
  if (error instanceof RequestRejectError || typeof error === 'number') return true;
  const { name, cancelled } = Object(error) as { name?: unknown; cancelled?: unknown };
  return name === 'AbortError' || cancelled === true;
}

const withoutSecrets = (text: string): string =>
  withoutQueries(text).replace(
    /((?:token|secret|password)\w*["']?\s*[:=]\s*["']?)[\w.+/=-]+/gi,
    '$1…',
  );

/** Errors logged already: some are rethrown and caught again. */
const logged = new WeakSet<Error>();

/**
 * Logs an error that is handled here. Without a log, a bug in the app looks like a lost connection.
 */
export function logError(error: unknown): void {
  if (isExpected(error)) return;
  if (!(error instanceof Error)) {
    return void console.error(withoutSecrets(String(error)).slice(0, 200));
  }
  if (logged.has(error)) return;
  logged.add(error);
  const { message, stack = `${error}` } = error;
  // Redacts only the message: in development, the stack's own URLs have a query before line and
  // column.
  console.error(stack.replace(message, () => withoutSecrets(message)));
  if (error.cause) logError(error.cause);
}
