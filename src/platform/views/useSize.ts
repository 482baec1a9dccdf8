import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** Measures a view by `onLayout`; 1 × 1 until the first layout. */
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
