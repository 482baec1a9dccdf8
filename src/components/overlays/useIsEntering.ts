import { useHasPassed } from '../indicators/useHasPassed';

/**
 * True during an overlay's entrance animation, when a tap is probably the second half of a double
 * tap on the button that opened it.
 */
export function useIsEntering(isShown: boolean, duration: number): boolean {
  const hasEntered = useHasPassed(isShown ? duration : undefined);
  return isShown && !hasEntered;
}
