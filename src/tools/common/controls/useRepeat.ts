import { useEffect, useRef } from 'react';
import type { PressableProps } from 'react-native';

interface RepeatTiming {
  /** Milliseconds between two steps. */
  interval: number;
  /** How long to hold before the steps begin; a shorter tap is one step. Without it they begin at once. */
  delay?: number;
}

/** Props for a `Pressable` that does `step` again and again while it is held. */
export function useRepeat(step: () => void, { interval, delay }: RepeatTiming) {
  const latest = useRef(step);
  latest.current = step;
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);

  const stop = () => clearInterval(timer.current);
  function start() {
    stop();
    timer.current = setInterval(() => latest.current(), interval);
    latest.current();
  }
  useEffect(() => stop, []);

  const handlers: Pick<PressableProps, 'onPress' | 'onPressIn' | 'onLongPress' | 'delayLongPress'> =
    delay
      ? { onPress: () => step(), onLongPress: start, delayLongPress: delay }
      : // Without a taker of the long press, a browser's context menu ends the hold; without one
        // of the press, a browser reports no touch that is shorter than 50 ms.
        { onPressIn: start, onPress: () => {}, onLongPress: () => {} };
  return { ...handlers, onPressOut: stop };
}
