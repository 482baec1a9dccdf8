/**
 * Maximum number of thumbnails that load at once. The browser allows six connections to the phone,
 * and thumbnails are slow, so they would block other requests.
 */
const MAX_TILES = 3;
const waiting = new Map<HTMLImageElement, () => void>();
let loading = 0;

const isOnScreen = (image: HTMLImageElement): boolean => {
  const { top, bottom } = image.getBoundingClientRect();
  return bottom > 0 && top < window.innerHeight;
};

function loadNextTiles(): void {
  while (loading < MAX_TILES && waiting.size) {
    const images = [...waiting.keys()];
    const next = images.find(isOnScreen) ?? images.at(-1)!;
    const start = waiting.get(next)!;
    waiting.delete(next);
    start();
  }
}

/** Queues a thumbnail, with visible ones first. Returns a function that cancels it. */
function loadInTurn(image: HTMLImageElement, load: () => void): () => void {
  const ended = new AbortController();
  const end = () => {
    ended.abort();
    loading--;
    loadNextTiles();
  };
  waiting.set(image, () => {
    loading++;
    for (const event of ['load', 'error']) {
      image.addEventListener(event, end, { signal: ended.signal });
    }
    load();
  });
  // Wait until all thumbnails of this render are queued.
  queueMicrotask(loadNextTiles);
  return () => {
    if (!waiting.delete(image) && !ended.signal.aborted) end();
  };
}

/**
 * Loads a picture into an image element. Returns a function that cancels the request, because
 * browsers continue loading after an image was removed from the page.
 */
export function loadPicture(image: HTMLImageElement, url: string, isTile: boolean): () => void {
  const isLoaded = image.getAttribute('src') === url && image.complete;
  const load = () => {
    image.src = url;
  };
  const giveUp = isTile && !isLoaded ? loadInTurn(image, load) : undefined;
  if (!isTile && !isLoaded) load();
  return () => {
    if (!image.complete) image.removeAttribute('src');
    giveUp?.();
  };
}
