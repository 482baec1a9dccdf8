import { useHasPassed } from '../indicators/useHasPassed';

/** True during an overlay's entrance: a tap that comes then is the second half of a double tap on its opener. */
export function useIsEntering(isShown: boolean, duration: number): boolean {
  const hasEntered = useHasPassed(isShown ? duration : undefined);
  return isShown && !hasEntered;
}
