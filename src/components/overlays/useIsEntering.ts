import { useEffect, useState } from 'react';

/** True during an overlay's entrance: a tap that comes then is the second half of a double tap on its opener. */
export function useIsEntering(isShown: boolean, duration: number): boolean {
  const [hasEntered, setEntered] = useState(false);
  useEffect(() => {
    if (!isShown) return setEntered(false);
    const timer = setTimeout(() => setEntered(true), duration);
    return () => clearTimeout(timer);
  }, [isShown]);
  return isShown && !hasEntered;
}
