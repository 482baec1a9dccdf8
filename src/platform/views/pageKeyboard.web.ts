/*
 * Carries the state of text fields inside an own page's frame out to the app. The script runs in
 * the page and posts `isEditing` or `isBack` to its parent; the hook listens in the app, opens or
 * closes the keyboard and passes back presses on. Each side keeps an `isEditing` of its own, so
 * the hook knows only what the page has reported, and that report may wait until the mouse is
 * released.
 */
import { type RefObject, useEffect } from 'react';
import { pressBack } from '../react-native/back.web';
import { isEditable, setKeyboardShown } from '../react-native/Keyboard.web';

/** Reports the focus of an own page in a frame, which the app cannot see from outside. */
export const keyboardReporter = `
{
  let isEditing = false;
  let isPressed = false;
  const isField = (element) =>
    !!element && (element.isContentEditable || /^(INPUT|TEXTAREA)$/.test(element.tagName));
  const report = () => isPressed || parent.postMessage({ isEditing }, '*');
  for (const name of ['focusin', 'focusout']) {
    addEventListener(name, ({ target, relatedTarget }) => {
      if (!isField(target)) return;
      isEditing = name === 'focusin' || isField(relatedTarget);
      report();
      // Return the focus to the app, so that it gets keys such as the back key. Only the page can do
      // that in time: a busy app would take the focus from a user who is already writing again.
      if (!isEditing && !relatedTarget && document.hasFocus()) parent.focus();
    });
  }
  // Delay the report while the mouse is pressed, or the keyboard would move the text and select it.
  addEventListener('mousedown', () => (isPressed = !isEditing), true);
  for (const name of ['mouseup', 'contextmenu', 'blur']) {
    addEventListener(name, () => {
      const wasPressed = isPressed;
      isPressed = false;
      if (wasPressed && isEditing) report();
    });
  }
}
// The back key first closes the keyboard. Without one, the app gets it, since the page may have the
// focus without a focused field, for example after a dialog was closed.
addEventListener('keyup', ({ key, isComposing }) => {
  if (key !== 'Escape' || isComposing) return;
  if (document.activeElement === document.body) parent.postMessage({ isBack: true }, '*');
  else document.activeElement.blur();
});
`;

/**
 * Opens the keyboard while the user types in the page. As on a phone, a tap outside does not close
 * it.
 */
export function usePageKeyboard(frame: RefObject<HTMLIFrameElement | null>): void {
  useEffect(() => {
    let isEditing = false;
    const setEditing = (next: boolean) => {
      if (isEditing === next) return;
      isEditing = next;
      // While a field of the app itself has the focus, the keyboard depends on that field, so a
      // late report from the page must not change it.
      if (!isEditable(document.activeElement)) setKeyboardShown(next);
    };
    const hear = ({ source, data }: MessageEvent<{ isEditing?: boolean; isBack?: boolean }>) => {
      const page = frame.current;
      // Every frame posts to the same window, so only messages from this one count, and only while
      // it shows HTML through `srcdoc`.
      if (!page?.srcdoc || source !== page.contentWindow) return;
      if (data.isBack) pressBack();
      // `false` is a report too, so only a missing value is skipped, as in the page's messages
      // with a title or text.
      if (data.isEditing !== undefined) setEditing(data.isEditing);
    };
    const keepFocus = (event: MouseEvent) => {
      // Without its default action, a mouse press does not move the focus out of the frame. A
      // press on another field must still do so.
      if (isEditing && !isEditable(event.target)) event.preventDefault();
    };
    window.addEventListener('message', hear);
    window.addEventListener('mousedown', keepFocus, true);
    return () => {
      window.removeEventListener('message', hear);
      window.removeEventListener('mousedown', keepFocus, true);
      // A removed frame can no longer report that its field lost the focus, so the keyboard is
      // closed here.
      setEditing(false);
    };
  }, []);
}
