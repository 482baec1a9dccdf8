/** Lets a report through at most once in so many milliseconds; the ones between are dropped. */
export function throttle<T extends unknown[]>(interval: number, report: (...data: T) => void) {
  let last = 0;
  return (...data: T): void => {
    const now = Date.now();
    if (now - last < interval) return;
    last = now;
    report(...data);
  };
}
