import { useEffect, useRef, useState } from 'react';
import type { KeyboardAvoidingViewProps } from 'react-native';
import { Keyboard } from './Keyboard.web';
import { View } from './View.web';

const FOCUS_EVENTS = ['focusin', 'focusout', 'focus', 'blur'];

/**
 * Scrolls to the caret. Browsers do that when a field gets the focus, so it is focused again,
 * without emitting events.
 */
function showCaret(field: HTMLElement): void {
  const stop = (event: Event) => event.stopImmediatePropagation();
  for (const name of FOCUS_EVENTS) window.addEventListener(name, stop, true);
  field.blur();
  field.focus();
  for (const name of FOCUS_EVENTS) window.removeEventListener(name, stop, true);
}

/** Height of the part of the view that a touch screen's keyboard covers. */
function useCovered(offset: number) {
  const box = useRef<HTMLElement>(null);
  const [covered, setCovered] = useState(0);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
      const { bottom = 0 } = box.current?.getBoundingClientRect() ?? {};
      // Ignore fields outside of this view: dialogs avoid the keyboard themselves.
      const isOurs = box.current?.contains(document.activeElement) && endCoordinates.height > 0;
      setCovered(isOurs ? Math.max(0, bottom + offset - endCoordinates.screenY) : 0);
    });
    const hidden = Keyboard.addListener('keyboardDidHide', () => setCovered(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [offset]);
  // Keep the focused field visible, as a phone's scroll view does when it shrinks.
  useEffect(() => {
    const field = document.activeElement;
    if (!covered || !box.current?.contains(field)) return;
    field?.scrollIntoView({ block: 'nearest' });
    if (field instanceof HTMLTextAreaElement) showCaret(field);
  }, [covered]);
  return { box, covered };
}

export function KeyboardAvoidingView({
  behavior,
  enabled = true,
  keyboardVerticalOffset = 0,
  contentContainerStyle,
  style,
  children,
  ...props
}: KeyboardAvoidingViewProps) {
  const { box, covered } = useCovered(keyboardVerticalOffset);
  const room = enabled ? covered : 0;
  const ref = { ref: box as never };
  if (behavior === 'position') {
    return (
      <View {...props} {...ref} style={style}>
        <View style={[contentContainerStyle, { bottom: room }]}>{children}</View>
      </View>
    );
  }
  return (
    <View {...props} {...ref} style={[style, room > 0 && { paddingBottom: room }]}>
      {children}
    </View>
  );
}
