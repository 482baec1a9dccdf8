import type {
  KeyboardEvent,
  KeyboardEventListener,
  KeyboardEventName,
  KeyboardMetrics,
} from 'react-native';
import { Keyboard as Base } from 'react-native-web';

const listeners = new Map<KeyboardEventName, Set<KeyboardEventListener>>();
let shown = false;
/** The keyboard that the phone's frame draws; undefined without the frame. */
const drawn = globalThis.frameElement?.ownerDocument.getElementById('keyboard');
/** Set while a mouse button is down: the keyboard event to emit after its release. */
let press: { shows?: boolean } | undefined;

export const isEditable = (target: EventTarget | null) =>
  target instanceof HTMLElement &&
  (target.isContentEditable || /^(INPUT|TEXTAREA)$/.test(target.tagName));

/**
 * A touch screen's keyboard covers what the visual viewport lacks; on a computer, only the drawn
 * keyboard counts.
 */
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
  // The page may have been reloaded while the keyboard was showing.
  drawn.hidden = true;
  // A mouse changes the focus on press. If the keyboard moved the layout then, the click would miss
  // its target.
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
