import { useMemo, useRef } from 'react';
import type { GestureResponderEvent, GestureResponderHandlers } from 'react-native';

/** Movement that makes a tap a drag, in points. */
const THRESHOLD = 5;

/** Lets a list that scrolls within a page keep the finger that began to scroll it. */
export function useVerticalClaim(): GestureResponderHandlers {
  const start = useRef<number>(undefined);
  return useMemo(() => {
    const forget = () => {
      start.current = undefined;
    };
    return {
      onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
        start.current = nativeEvent.pageY;
        return false;
      },
      onMoveShouldSetResponder({ nativeEvent }: GestureResponderEvent) {
        start.current ??= nativeEvent.pageY;
        return Math.abs(nativeEvent.pageY - start.current) > THRESHOLD;
      },
      onResponderRelease: forget,
      onResponderTerminate: forget,
    };
  }, []);
}
