import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** Whether a list scrolls by more than `slack` points; `measuring` goes among the list's props. */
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
