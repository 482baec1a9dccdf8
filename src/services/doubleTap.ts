import type { GestureResponderEvent } from 'react-native';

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
/** Points that a finger may move between both taps. */
const SAME_PLACE = 24;
let lastPlace: { x: number; y: number } | undefined;

/**
 * Runs `action` unless the press is the second half of a double tap. For buttons that remove their
 * own item: the next item has moved under the finger by then.
 */
export function onFirstTap({ nativeEvent }: GestureResponderEvent, action: () => void): void {
  const { pageX: x, pageY: y } = nativeEvent;
  if (lastPlace && Math.hypot(x - lastPlace.x, y - lastPlace.y) < SAME_PLACE) return;
  const place = { x, y };
  lastPlace = place;
  setTimeout(() => {
    if (lastPlace === place) lastPlace = undefined;
  }, SECOND_TAP_MS);
  action();
}
