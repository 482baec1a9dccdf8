import { useLayoutEffect, useRef } from 'react';

/** Gives the focus back to the element that had it when the view was covered. */
export function useFocusReturn(isCovered: boolean): void {
  const before = useRef<HTMLElement>(undefined);
  useLayoutEffect(() => {
    const { activeElement, body } = document;
    if (isCovered) {
      if (activeElement !== body) before.current = activeElement as HTMLElement;
      // `inert` takes the focus from all elements but frames.
      if (activeElement instanceof HTMLIFrameElement) activeElement.blur();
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
