import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** The size of a view that is drawn with `onLayout`; square until it is known. */
export function useSize(onLayout?: (event: LayoutChangeEvent) => void) {
  const [size, setSize] = useState({ width: 1, height: 1 });
  return {
    size,
    measure(event: LayoutChangeEvent) {
      const { width, height } = event.nativeEvent.layout;
      setSize({ width, height });
      onLayout?.(event);
    },
  };
}
