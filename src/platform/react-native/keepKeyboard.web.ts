import type { ScrollViewProps } from 'react-native';
import { isEditable } from './Keyboard.web';

const pressable = '[tabindex="0"], [role="button"], a, button';

/** Whether a touch must not change the focus, so that the keyboard stays open. */
export function keepsKeyboard(
  target: EventTarget | null,
  taps: ScrollViewProps['keyboardShouldPersistTaps'],
): boolean {
  if (!(target instanceof Element) || isEditable(target)) return false;
  return taps === 'always' || (taps === 'handled' && !!target.closest(pressable));
}
