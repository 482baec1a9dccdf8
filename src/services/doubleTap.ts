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
