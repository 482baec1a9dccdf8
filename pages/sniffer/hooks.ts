/*
 * Puts proxies in front of the page's ways to request or play media, so that a URL is reported
 * before the original runs. Each hook is a separate function that the main script runs on its own,
 * so one that throws doesn't keep the others from being installed.
 */
import { capture } from './elements';
import { quietly, report } from './report';

type Callable = (...args: never[]) => unknown;

/**
 * Wraps a function in a proxy, which keeps its name and prototype, and calls `look` before each
 * call.
 */
const watched = <F extends Callable>(original: F, look: (args: unknown[], self: never) => void) =>
  new Proxy(original, {
    apply(target, self, args) {
      // If `look` throws, the original still runs, with the page's own `this` and arguments.
      quietly(() => look(args, self as never));
      return Reflect.apply(target, self, args);
    },
  });

export const hooks = [
  function requests() {
    const request = XMLHttpRequest.prototype;
    request.open = watched(request.open, ([, url]) => report(String(url)));
  },
  function fetches() {
    window.fetch = watched(window.fetch, ([input]) =>
      report(typeof input === 'string' ? input : (input as Request).url),
    );
  },
  function newAudio() {
    window.Audio = new Proxy(window.Audio, {
      construct(target, args, newTarget) {
        // Without an argument this is `undefined`, which `report` ignores.
        report(args[0]);
        return Reflect.construct(target, args, newTarget);
      },
    });
  },
  function sources() {
    const source = Object.getOwnPropertyDescriptor(HTMLMediaElement.prototype, 'src')!;
    const set = watched(source.set!, ([url]) => report(url));
    // Spreading the descriptor keeps the getter, so reading `src` works as before.
    Object.defineProperty(HTMLMediaElement.prototype, 'src', { ...source, set });
  },
  function playback() {
    const media = HTMLMediaElement.prototype;
    // Also notices elements outside the document, whose events never reach the listeners there.
    media.play = watched(media.play, (_, element) => capture(element));
  },
];
