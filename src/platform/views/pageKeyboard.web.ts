import { type RefObject, useEffect } from 'react';
import { isEditable, setKeyboardShown } from '../react-native/Keyboard.web';

/** Runs in a page of the app's own, whose focus the app cannot see. */
export const keyboardReporter = `
{
  let isEditing = false;
  let isPressed = false;
  const report = () => isPressed || parent.postMessage({ isEditing }, '*');
  for (const name of ['focusin', 'focusout']) {
    addEventListener(name, ({ target }) => {
      if (!target.isContentEditable && !/^(INPUT|TEXTAREA)$/.test(target.tagName)) return;
      isEditing = name === 'focusin';
      report();
    });
  }
  // Text that the keyboard shifts beneath a pressed mouse would be selected.
  addEventListener('mousedown', () => (isPressed = !isEditing), true);
  for (const name of ['mouseup', 'contextmenu', 'blur']) {
    addEventListener(name, () => {
      const wasPressed = isPressed;
      isPressed = false;
      if (wasPressed && isEditing) report();
    });
  }
}
// The back key puts the keyboard away first.
addEventListener('keyup', ({ key, isComposing }) => key === 'Escape' && !isComposing && document.activeElement.blur());
`;

/** Typing in the page raises the keyboard, and a tap beside the page leaves it up, as on a phone. */
export function usePageKeyboard(frame: RefObject<HTMLIFrameElement | null>): void {
  useEffect(() => {
    let isEditing = false;
    const setEditing = (next: boolean) => {
      if (isEditing === next) return;
      isEditing = next;
      if (!isEditable(document.activeElement)) setKeyboardShown(next);
    };
    const hear = ({ source, data }: MessageEvent<{ isEditing?: boolean }>) => {
      const page = frame.current;
      if (!page?.srcdoc || source !== page.contentWindow || data.isEditing === undefined) return;
      setEditing(data.isEditing);
      // Keys, the back key among them, belong to the app again.
      if (!isEditing && document.activeElement === page && document.hasFocus()) page.blur();
    };
    const keepFocus = (event: MouseEvent) => {
      if (isEditing && !isEditable(event.target)) event.preventDefault();
    };
    window.addEventListener('message', hear);
    window.addEventListener('mousedown', keepFocus, true);
    return () => {
      window.removeEventListener('message', hear);
      window.removeEventListener('mousedown', keepFocus, true);
      setEditing(false);
    };
  }, []);
}
