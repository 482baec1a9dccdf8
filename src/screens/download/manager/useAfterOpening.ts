import { useEffect, useState } from 'react';

/** Turns true one step after the first drawing, so that a screen opens before its heavy parts are made. */
export function useAfterOpening(): boolean {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOpen(true));
    return () => clearTimeout(timer);
  }, []);
  return isOpen;
}
