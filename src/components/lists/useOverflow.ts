import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/**
 * Tells whether a list's content is more than `slack` points higher than the list. Spread
 * `measuring` into the list's props.
 */
export function useOverflow(slack = 2) {
  const [visibleHeight, setVisibleHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  return {
    overflows: visibleHeight > 0 && contentHeight > visibleHeight + slack,
    measuring: {
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setVisibleHeight(nativeEvent.layout.height),
      onContentSizeChange: (_width: number, height: number) => setContentHeight(height),
    },
  };
}
