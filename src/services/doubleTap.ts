/** The same request within this time comes from a double tap. */
const REPEAT_MS = 800;

/** While work runs, and for a moment after, whoever asks by the same key gets its result and starts nothing. */
export function doubleTapGuard<Result = void>() {
  const recent = new Map<string, Promise<Result>>();
  return (key: string, work: () => Promise<Result>): Promise<Result> => {
    const result =
      recent.get(key) ?? work().finally(() => setTimeout(() => recent.delete(key), REPEAT_MS));
    recent.set(key, result);
    return result;
  };
}
