import { useEffect, useState } from 'react';

/** Turns true after the first render, to delay the expensive parts of a screen. */
export function useAfterOpening(): boolean {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOpen(true));
    return () => clearTimeout(timer);
  }, []);
  return isOpen;
}
