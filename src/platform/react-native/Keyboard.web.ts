import type {
  KeyboardEvent,
  KeyboardEventListener,
  KeyboardEventName,
  KeyboardMetrics,
} from 'react-native';
import { Keyboard as Base } from 'react-native-web';

const listeners = new Map<KeyboardEventName, Set<KeyboardEventListener>>();
let shown = false;
/** The area that the phone's frame draws in a keyboard's place; the app alone has none. */
const drawn = globalThis.frameElement?.ownerDocument.getElementById('keyboard');
/** While a mouse button is down: what is to be told once it is released. */
let press: { shows?: boolean } | undefined;

export const isEditable = (target: EventTarget | null) =>
  target instanceof HTMLElement &&
  (target.isContentEditable || /^(INPUT|TEXTAREA)$/.test(target.tagName));

/** A touch screen's keyboard takes what the visible part lacks; a computer's only what is drawn. */
function metrics(): KeyboardMetrics {
  const visible = window.visualViewport?.height ?? window.innerHeight;
  const height = drawn?.offsetHeight || window.innerHeight - visible;
  return { screenX: 0, screenY: window.innerHeight - height, width: window.innerWidth, height };
}

function tell(...names: KeyboardEventName[]): void {
  const event: KeyboardEvent = { duration: 0, easing: 'keyboard', endCoordinates: metrics() };
  for (const name of names)
    for (const listener of [...(listeners.get(name) ?? [])]) listener(event);
}

export function setKeyboardShown(next: boolean): void {
  if (press) press.shows = next;
  if (press || shown === next) return;
  shown = next;
  if (drawn) drawn.hidden = !next;
  if (next) tell('keyboardWillShow', 'keyboardDidShow');
  else tell('keyboardWillHide', 'keyboardDidHide');
}

function release(): void {
  const { shows = shown } = press ?? {};
  press = undefined;
  setKeyboardShown(shows);
}

if (drawn) {
  // The app may have been loaded anew while it showed.
  drawn.hidden = true;
  // A mouse moves the focus when it goes down. What the keyboard shifts then would miss its click.
  window.addEventListener('mousedown', () => (press = {}), true);
  for (const end of ['mouseup', 'dragend', 'contextmenu']) {
    window.addEventListener(end, () => setTimeout(release), true);
  }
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
