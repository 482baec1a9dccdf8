import { useLayoutEffect, useRef } from 'react';
import { isEditable } from '../react-native/Keyboard.web';

/**
 * Gives the focus back to the button that had it when the view was covered. A field for text would
 * open the keyboard again, and so might the page in a frame.
 */
export function useFocusReturn(isCovered: boolean): void {
  const before = useRef<HTMLElement>(undefined);
  useLayoutEffect(() => {
    const { activeElement, body } = document;
    if (isCovered) {
      // `inert` takes the focus from all elements but frames.
      if (activeElement instanceof HTMLIFrameElement) activeElement.blur();
      else if (activeElement !== body && !isEditable(activeElement))
        before.current = activeElement as HTMLElement;
      return;
    }
    // Delayed until the dialog is removed, unless the next one opens at once.
    const timer = setTimeout(() => {
      if (document.activeElement === body) before.current?.focus({ preventScroll: true });
      before.current = undefined;
    });
    return () => clearTimeout(timer);
  }, [isCovered]);
}
