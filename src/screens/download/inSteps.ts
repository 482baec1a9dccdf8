const CHUNK = 20;

/** Goes through many things a few at a time, so that the screen answers meanwhile. */
export function inSteps<T>(list: T[], run: (item: T) => void): void {
  const step = (from: number) => {
    list.slice(from, from + CHUNK).forEach(run);
    if (from + CHUNK < list.length) setTimeout(step, 0, from + CHUNK);
  };
  setTimeout(step, 0, 0);
}
