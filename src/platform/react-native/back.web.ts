import type { BackHandlerStatic, HardwareBackPressEvent } from 'react-native';
import { system } from './phone.web';

type Handler = (event: HardwareBackPressEvent) => boolean | null | undefined;

const handlers: Handler[] = [];
const covers: (() => void)[] = [];

/**
 * Registers a modal or system dialog, which gets the back key before the app. Returns a function
 * that unregisters it.
 */
export function cover(close: () => void): () => void {
  covers.push(close);
  return () => {
    const at = covers.indexOf(close);
    if (at >= 0) covers.splice(at, 1);
  };
}

export function pressBack(): void {
  const top = covers.at(-1);
  const event = { type: 'hardwareBackPress', timeStamp: performance.now() };
  if (top) top();
  else [...handlers].reverse().some((handler) => handler(event));
}

export const BackHandler: Pick<BackHandlerStatic, 'addEventListener' | 'exitApp'> = {
  addEventListener(_, handler) {
    handlers.push(handler);
    return {
      remove: () => {
        const at = handlers.indexOf(handler);
        if (at >= 0) handlers.splice(at, 1);
      },
    };
  },
  exitApp: () => void system?.exitApp(),
};

const isArmed = () => history.state?.phone === 1;

/**
 * Adds a history entry on the first touch, since browsers skip entries that were added before any.
 */
const arm = () => {
  if (!isArmed()) history.pushState({ phone: 1 }, '');
};

if (typeof window !== 'undefined') {
  // Runs before react-native-web's own listener, which ignores the key until a modal has faded in.
  window.addEventListener(
    'keyup',
    (event) => {
      if (event.key !== 'Escape' || event.isComposing) return;
      event.stopPropagation();
      pressBack();
    },
    true,
  );
  // Otherwise, the browser would outline what was tapped last, since it takes the back key for a sign
  // that the user navigates with the keyboard.
  const { dataset } = document.documentElement;
  window.addEventListener('pointerdown', () => (dataset.tapped = ''), true);
  window.addEventListener('keydown', ({ key }) => key === 'Tab' && delete dataset.tapped, true);
  window.addEventListener('pointerup', arm, true);
  window.addEventListener('keydown', arm, true);
  window.addEventListener('popstate', () => {
    if (isArmed()) return;
    pressBack();
    history.forward();
  });
}
