import { type ReactNode, startTransition, useEffect, useState } from 'react';

/** Renders expensive children after the rest of the screen. */
export function DeferredContainer({ children }: { children?: ReactNode }) {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => startTransition(() => setDrawn(true)), []);
  return isDrawn ? children : null;
}
