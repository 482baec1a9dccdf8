import { useRef } from 'react';

/** Remembers an action to run once after a dialog has closed. Pass `run` to its `onModalHide`. */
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
