import { type RefObject, useEffect, useRef, useState } from 'react';
import { isEditable } from '../react-native/Keyboard.web';

/**
 * A foreign page may take the focus at any time, and with it the keys that are meant for a field of the app.
 * Browsers have no ban on that. Where the focus leaves a field for the frame and no pointer is there to have
 * moved it, `onTheft` closes the page. A pointer that rests over the frame during typing is none: the frame
 * must take no presses while the result is true.
 */
export function useFocusGuard(
  frame: RefObject<HTMLIFrameElement | null>,
  onTheft: () => void,
): boolean {
  const [isTyping, setTyping] = useState(false);
  const close = useRef(onTheft);
  close.current = onTheft;
  useEffect(() => {
    const isUnderPointer = () => !!frame.current?.matches(':hover');
    let hasTyped = false;
    const enter = () => {
      hasTyped = false;
    };
    const type = ({ target }: Event) => {
      hasTyped = true;
      if (isEditable(target) && isUnderPointer()) setTyping(true);
    };
    const rest = () => setTyping(false);
    const leave = ({ target }: FocusEvent) => {
      if (!isEditable(target)) return;
      // Only then is it known where the focus went.
      setTimeout(() => {
        const isStolen = document.activeElement === frame.current && !isUnderPointer();
        rest();
        if (!isStolen || !frame.current) return;
        close.current();
        const field = target as HTMLInputElement;
        const { selectionStart, selectionEnd } = field;
        const isHalfWritten = hasTyped && selectionStart !== null;
        field.focus();
        // Some fields select all of their text then, and the next key would replace it.
        if (isHalfWritten) {
          setTimeout(() => field.setSelectionRange?.(selectionStart, selectionEnd));
        }
      });
    };
    document.addEventListener('focusin', enter);
    document.addEventListener('keydown', type, true);
    document.addEventListener('mousemove', rest, true);
    document.addEventListener('focusout', leave);
    return () => {
      document.removeEventListener('focusin', enter);
      document.removeEventListener('keydown', type, true);
      document.removeEventListener('mousemove', rest, true);
      document.removeEventListener('focusout', leave);
    };
  }, []);
  return isTyping;
}
