import { useRef } from 'react';

/** Keeps what is to follow a dialog until the dialog has gone, and runs it once. */
export function useAfterHiding() {
  const action = useRef<() => void>(undefined);
  return {
    remember(next: () => void) {
      action.current = next;
    },
    run() {
      const next = action.current;
      action.current = undefined;
      next?.();
    },
  };
}
