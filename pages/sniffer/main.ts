// Runs in every page of the sniffing browser and reports URLs that may be media.
import { capture, scan, scanInside } from './elements';
import { hooks } from './hooks';
import { quietly } from './report';

/**
 * The browser can change `currentSrc` without changing an observed attribute, so media elements
 * are also looked at regularly.
 */
const SWEEP_MS = 3000;

function onMediaEvent({ target }: Event): void {
  if (target instanceof HTMLMediaElement) quietly(() => capture(target));
}

function onChanges(changes: MutationRecord[]): void {
  for (const { type, target, addedNodes } of changes) {
    quietly(() => (type === 'attributes' ? scan(target) : addedNodes.forEach(scan)));
  }
}

const page = window as { __mediaSnifferInjected?: boolean };
// The flag is on the window, so running the script again in the same page adds no second set of
// proxies, listeners and timers.
if (!page.__mediaSnifferInjected) {
  page.__mediaSnifferInjected = true;
  hooks.forEach(quietly);
  for (const name of ['play', 'playing', 'loadedmetadata', 'loadeddata', 'canplay']) {
    // Media events don't bubble, so the document only gets them in the capture phase.
    document.addEventListener(name, onMediaEvent, true);
  }
  new MutationObserver(onChanges).observe(document, {
    subtree: true,
    childList: true,
    attributeFilter: ['src', 'data-src', 'voice_encode_fileid', 'poster'],
  });
  setInterval(
    () => quietly(() => document.querySelectorAll('video, audio').forEach(capture)),
    SWEEP_MS,
  );
  // The observer reports only later changes, so what is already there needs a scan of its own.
  quietly(() => scanInside(document));
}
