/** Of the browser's six connections to the phone. Tiles have to be made first, and all else would wait behind them. */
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

/** Loads a tile when its turn comes, those on the screen first; returns what gives it up. */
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
  // Once all tiles of this drawing are in line.
  queueMicrotask(loadNextTiles);
  return () => {
    if (!waiting.delete(image) && !ended.signal.aborted) end();
  };
}

/**
 * Gives an image its address. What it returns ends a request that is still open: the browser itself
 * would go on loading for an image that is no longer in the page.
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
