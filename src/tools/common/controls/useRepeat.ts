import { useEffect, useRef } from 'react';
import type { PressableProps } from 'react-native';

interface RepeatTiming {
  /** Milliseconds between two steps. */
  interval: number;
  /**
   * Milliseconds to hold before repeating starts; a shorter tap runs one step. Without it,
   * repeating starts at once.
   */
  delay?: number;
}

/** Returns props for a `Pressable` that repeats `step` while it is held. */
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
      : // For browsers: without `onLongPress`, the context menu would end the hold, and
        // without `onPress`, touches shorter than 50 ms are not reported.
        { onPressIn: start, onPress: () => {}, onLongPress: () => {} };
  return { ...handlers, onPressOut: stop };
}
