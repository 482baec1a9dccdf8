/*
 * Turns a page's attempts to navigate into messages to the app. New pages are cancelled here and
 * reported as `open`, while changes within the page go ahead and are reported as `moved`.
 */
import { postToApp, withRealOrigin } from './site';

interface NavigateEvent extends Event {
  navigationType: 'push' | 'replace' | 'reload' | 'traverse';
  destination: { url: string; sameDocument: boolean };
  hashChange: boolean;
  formData: FormData | null;
}

const tell = (type: 'open' | 'moved', url: string | URL, replaces: boolean) =>
  postToApp({ type, url: withRealOrigin(new URL(url, document.baseURI).href), replaces });

function onNavigate(event: NavigateEvent): void {
  const { navigationType, destination } = event;
  // Jumps to an anchor by replacing the entry, so the frame's history doesn't grow. The
  // replacement fires this event again, now as `replace` within the same document, and passes
  // through.
  if (event.hashChange && navigationType === 'push') {
    event.preventDefault();
    location.replace(destination.url);
  }
  const isNewPage = !destination.sameDocument && /^(push|replace)$/.test(navigationType);
  // Form data cannot be passed on.
  if (!isNewPage || event.formData) return;
  event.preventDefault();
  tell('open', destination.url, navigationType === 'replace');
}

function onClick(event: MouseEvent): void {
  // The path also finds a link around the clicked element, such as an image inside it.
  const link = event.composedPath().find((node) => node instanceof HTMLAnchorElement);
  if (event.defaultPrevented || !link || !/^https?:/.test(link.href)) return;
  if (link.getAttribute('href')?.startsWith('#')) return;
  event.preventDefault();
  tell('open', link.href, false);
}

/** Lets the web view open other pages, because the frame would otherwise leave the proxy. */
export function handOverNavigation(): void {
  const { navigation } = window as { navigation?: EventTarget };
  navigation?.addEventListener('navigate', (event) => onNavigate(event as NavigateEvent));
  // For links that open a new window, and for browsers without the `navigate` event.
  window.addEventListener('click', onClick);
  window.open = (url) => {
    if (url) tell('open', url, false);
    return null;
  };
  const goBack = () => postToApp({ type: 'back', url: withRealOrigin(location.href) });
  history.back = goBack;
  // Any negative number sends a single `back`, so `go(-3)` acts like `go(-1)`. Zero reloads, and
  // positive numbers do nothing.
  history.go = (steps = 0) => (steps < 0 ? goBack() : steps || location.reload());
  const replaceState = history.replaceState.bind(history);
  for (const name of ['pushState', 'replaceState'] as const) {
    history[name] = (...args) => {
      // Both methods replace the entry, and this must come first so that `location.href` is the
      // new URL when it is reported.
      replaceState(...args);
      tell('moved', location.href, name === 'replaceState');
    };
  }
  document.addEventListener('DOMContentLoaded', () =>
    postToApp({ type: 'shown', url: withRealOrigin(location.href), title: document.title }),
  );
}
