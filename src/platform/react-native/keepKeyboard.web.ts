import type { ScrollViewProps } from 'react-native';
import { isEditable } from './Keyboard.web';

const pressable = '[tabindex="0"], [role="button"], a, button';

/** Whether a touch must leave the focus, and with it the keyboard, where it is. */
export function keepsKeyboard(
  target: EventTarget | null,
  taps: ScrollViewProps['keyboardShouldPersistTaps'],
): boolean {
  if (!(target instanceof Element) || isEditable(target)) return false;
  return taps === 'always' || (taps === 'handled' && !!target.closest(pressable));
}
