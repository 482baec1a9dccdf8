/*
 * Derives the app's state from the page's visibility, both when it is read and when an event of
 * the document or window arrives.
 */
import type { AppStateStatus } from 'react-native';

type Listener = (state: AppStateStatus) => void;

const current = (): AppStateStatus => (document.hidden ? 'background' : 'active');
/**
 * The targets are functions, so that loading this module does not yet need a document or window.
 */
const sources = {
  change: [() => document, 'visibilitychange'],
  focus: [() => window, 'focus'],
  blur: [() => window, 'blur'],
} as const;

/** The app is in the foreground while its page is visible. */
export const AppState = {
  isAvailable: true,
  get currentState() {
    return current();
  },
  addEventListener(type: keyof typeof sources | 'memoryWarning', listener: Listener) {
    if (type === 'memoryWarning') return { remove: () => {} };
    const [target, event] = sources[type];
    const tell = () => listener(current());
    target().addEventListener(event, tell);
    return { remove: () => target().removeEventListener(event, tell) };
  },
};
