import { useEffect, useState } from 'react';

/** False until that many milliseconds have passed; never true without a number. Another number counts anew. */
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
