/*
 * Recognizes a downward pull that begins at the top of a scroller, and reports it through `show`
 * and `refresh`. Touch and mouse both feed `start`, `move` and `end`, in that order. These share
 * `from`, which is null while no pull can develop, and `distance`, which stays 0 until the gesture
 * is recognized.
 */
import { followMouse } from './drag.web';

interface Pull {
  isIdle(): boolean;
  /** Called with the distance pulled, from 0 to 80, and with null on release. */
  show(distance: number | null): void;
  refresh(): void;
}
interface Point {
  clientX: number;
  clientY: number;
}

/** Detects pull to refresh by touch or mouse. Returns a function that removes the listeners. */
export function listenToPulling(root: HTMLElement, scroller: HTMLElement, pull: Pull): () => void {
  const off = new AbortController();
  const { signal } = off;
  let from: Point | null = null;
  let distance = 0;

  const start = (point: Point) => {
    from = scroller.scrollTop <= 0 && pull.isIdle() ? point : null;
    distance = 0;
  };
  const move = ({ clientX, clientY }: Point): boolean => {
    if (!from) return false;
    const down = clientY - from.clientY;
    const aside = Math.abs(clientX - from.clientX);
    // Recognition needs 8 pixels down and no more aside than down. Going 9 down but 10 aside drops
    // the gesture until the next `start`. Once `distance` is set, direction no longer matters.
    if (!distance && (down < 8 || aside > down)) {
      if (down < -8 || aside > 8) from = null;
      return false;
    }
    // Half the way of the pointer: 100 pixels show 50. The minimum of 0.1 keeps the pull
    // recognized when the pointer returns to its start, so `end` still calls `show(null)`.
    distance = Math.max(0.1, Math.min(80, down / 2));
    pull.show(distance);
    return true;
  };
  const end = (): boolean => {
    const pulled = distance;
    from = null;
    distance = 0;
    if (pulled) pull.show(null);
    // Takes more than 80 pixels of movement: 80 gives exactly 40, which is not enough.
    if (pulled > 40) pull.refresh();
    return pulled > 0;
  };

  // A second finger does not restart the gesture.
  root.addEventListener('touchstart', (event) => event.touches[1] || start(event.touches[0]!), {
    signal,
    passive: true,
  });
  root.addEventListener(
    'touchmove',
    (event) => {
      // Stops the browser from scrolling during a pull, which requires the listener to be
      // non-passive.
      if (move(event.touches[0]!) && event.cancelable) event.preventDefault();
    },
    { signal, passive: false },
  );
  root.addEventListener('touchend', end, { signal });
  root.addEventListener(
    'touchcancel',
    () => {
      // At most 1 is left, far below the 40 for a refresh, so `end` only hides the indicator.
      distance = Math.min(distance, 1);
      end();
    },
    { signal },
  );
  root.addEventListener(
    'mousedown',
    (event) => {
      if (event.button) return;
      start(event);
      followMouse({ move, end });
    },
    { signal },
  );
  return () => off.abort();
}
