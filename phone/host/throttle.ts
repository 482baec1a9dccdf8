/** Throttles `report` to one call per `interval` milliseconds; the calls in between are dropped. */
export function throttle<T extends unknown[]>(interval: number, report: (...data: T) => void) {
  let last = 0;
  return (...data: T): void => {
    const now = Date.now();
    if (now - last < interval) return;
    last = now;
    report(...data);
  };
}
