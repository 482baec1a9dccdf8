import { type RefObject, useEffect, useRef, useState } from 'react';
import { isEditable } from '../react-native/Keyboard.web';

/**
 * Browsers cannot stop a foreign page in a frame from taking the focus, and with it the user's
 * keystrokes. If the focus moves from a field of the app to the frame without a pointer press,
 * `onTheft` closes the page. While this returns true, the user is typing, and the frame must ignore
 * the pointer.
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
      // The new focus is only known after this event.
      setTimeout(() => {
        const isStolen = document.activeElement === frame.current && !isUnderPointer();
        rest();
        if (!isStolen || !frame.current) return;
        close.current();
        const field = target as HTMLInputElement;
        const { selectionStart, selectionEnd } = field;
        const isHalfWritten = hasTyped && selectionStart !== null;
        field.focus();
        // Some fields select all of their text on focus, and the next key would replace it.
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
