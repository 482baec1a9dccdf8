import type {
  KeyboardEvent,
  KeyboardEventListener,
  KeyboardEventName,
  KeyboardMetrics,
} from 'react-native';
import { Keyboard as Base } from 'react-native-web';

const listeners = new Map<KeyboardEventName, Set<KeyboardEventListener>>();
let shown = false;

export const isEditable = (target: EventTarget | null) =>
  target instanceof HTMLElement &&
  (target.isContentEditable || /^(INPUT|TEXTAREA)$/.test(target.tagName));

/** A computer's keyboard takes no room; a touch screen's takes what the visible part lacks. */
function metrics(): KeyboardMetrics {
  const height = window.innerHeight - (window.visualViewport?.height ?? window.innerHeight);
  return { screenX: 0, screenY: window.innerHeight - height, width: window.innerWidth, height };
}

function tell(...names: KeyboardEventName[]): void {
  const event: KeyboardEvent = { duration: 0, easing: 'keyboard', endCoordinates: metrics() };
  for (const name of names)
    for (const listener of [...(listeners.get(name) ?? [])]) listener(event);
}

export function setKeyboardShown(next: boolean): void {
  if (shown === next) return;
  shown = next;
  if (next) tell('keyboardWillShow', 'keyboardDidShow');
  else tell('keyboardWillHide', 'keyboardDidHide');
}

if (typeof document !== 'undefined') {
  document.addEventListener('focusin', ({ target }) => setKeyboardShown(isEditable(target)));
  document.addEventListener('focusout', ({ relatedTarget }) => {
    if (!isEditable(relatedTarget)) setKeyboardShown(false);
  });
  window.visualViewport?.addEventListener('resize', () => {
    if (shown) tell('keyboardDidShow');
  });
}

export const Keyboard = {
  isVisible: () => shown,
  metrics: () => (shown ? metrics() : undefined),
  dismiss: () => Base.dismiss(),
  scheduleLayoutAnimation: () => {},
  addListener(name: KeyboardEventName, listener: KeyboardEventListener) {
    const known = listeners.get(name) ?? new Set();
    listeners.set(name, known.add(listener));
    return { remove: () => void known.delete(listener) };
  },
  removeAllListeners: (name: KeyboardEventName) => void listeners.delete(name),
};
