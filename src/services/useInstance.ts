import { useState } from 'react';

/**
 * Creates an instance for a component, and a new one when a dependency changes. React may discard
 * what `useMemo` holds, and with it the user's input.
 */
export function useInstance<T>(create: () => T, dependencies: readonly unknown[]): T {
  const make = () => ({ instance: create(), dependencies });
  const [held, setHeld] = useState(make);
  if (dependencies.every((one, index) => Object.is(one, held.dependencies[index]))) {
    return held.instance;
  }
  const next = make();
  setHeld(next);
  return next.instance;
}
