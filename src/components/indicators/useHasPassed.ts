import { useEffect, useState } from 'react';

/**
 * Turns true after `ms` milliseconds, and never if `ms` is undefined. A new value restarts the
 * timer.
 */
export function useHasPassed(ms = -1): boolean {
  const [hasPassed, setPassed] = useState(ms === 0);
  useEffect(() => {
    setPassed(ms === 0);
    if (ms <= 0) return;
    const timer = setTimeout(() => setPassed(true), ms);
    return () => clearTimeout(timer);
  }, [ms]);
  return hasPassed;
}
