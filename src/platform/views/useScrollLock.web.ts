import { useEffect, useState } from 'react';
import { cancelEvent, suppressNextClick } from '../react-native/drag.web';
import type { UseScrollLock } from './scrollLockTypes';

export const useScrollLock: UseScrollLock = (view) => {
  const [state] = useState(() => {
    let isLocked = false;
    const hold = (event: Event) => isLocked && event.cancelable && cancelEvent(event);
    return {
      hold,
      lock() {
        isLocked = true;
        // Swiping a row uses mouse events, while gestures use pointer events.
        window.addEventListener('mousemove', hold, true);
      },
      unlock() {
        isLocked = false;
        window.removeEventListener('mousemove', hold, true);
        suppressNextClick();
      },
    };
  });

  useEffect(() => {
    const node = view.current as unknown as HTMLElement;
    const off = new AbortController();
    const { signal } = off;
    // Browsers check at the start of a touch whether a listener may prevent scrolling.
    node.addEventListener('touchmove', state.hold, { signal, passive: false });
    node.addEventListener('dragstart', cancelEvent, { signal });
    return () => off.abort();
  }, []);

  return state;
};
