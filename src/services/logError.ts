import { RequestRejectError } from './request/RequestRejectError';
import { withoutQueries } from './webAddresses';

/** The server has refused, or the user has stopped the work: neither is a fault. */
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

/** Some are rethrown and caught again. */
const logged = new WeakSet<Error>();

/** Wherever a caught error ends: without a trace, a bug of the app passes for a lost connection. */
export function logError(error: unknown): void {
  if (isExpected(error)) return;
  if (!(error instanceof Error)) {
    return void console.error(withoutSecrets(String(error)).slice(0, 200));
  }
  if (logged.has(error)) return;
  logged.add(error);
  const { message, stack = `${error}` } = error;
  // Only the message: in development the code's own addresses have a query, then line and column.
  console.error(stack.replace(message, () => withoutSecrets(message)));
  if (error.cause) logError(error.cause);
}
