import { useMemo, useRef } from 'react';
import type { GestureResponderEvent, GestureResponderHandlers } from 'react-native';

/** Distance in points that turns a tap into a drag. */
const THRESHOLD = 5;

/** Lets a nested list keep a vertical drag that started in it, instead of scrolling the page. */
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
