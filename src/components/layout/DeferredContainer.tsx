import { type ReactNode, startTransition, useEffect, useState } from 'react';

/** Draws its children one step after the rest of the screen, so that they do not hold it up. */
export function DeferredContainer({ children }: { children?: ReactNode }) {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => startTransition(() => setDrawn(true)), []);
  return isDrawn ? children : null;
}
