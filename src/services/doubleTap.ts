/** A call with the same key this soon after the last one ended counts as a double tap. */
const REPEAT_MS = 800;

/**
 * Deduplicates calls by key: while `work` runs and shortly after, further calls get the same
 * promise.
 */
export function doubleTapGuard<Result = void>() {
  const recent = new Map<string, Promise<Result>>();
  return (key: string, work: () => Promise<Result>): Promise<Result> => {
    const result =
      recent.get(key) ?? work().finally(() => setTimeout(() => recent.delete(key), REPEAT_MS));
    recent.set(key, result);
    return result;
  };
}

const SECOND_TAP_MS = 300;
let isSecondTap = false;

/**
 * Runs `action` unless it comes from the second half of a double tap. For buttons that remove their
 * own item: the next item has moved under the finger by then.
 */
export function onFirstTap(action: () => void): void {
  if (isSecondTap) return;
  isSecondTap = true;
  setTimeout(() => {
    isSecondTap = false;
  }, SECOND_TAP_MS);
  action();
}
