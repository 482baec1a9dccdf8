import { useEffect, useState } from 'react';
import type { Playback } from './Playback';

const SHOWN_MS = 3000;

/** A tap shows the buttons or hides them; over a playing video they leave by themselves. */
export function useControls({ isPaused, hasEnded }: Playback) {
  const [areShown, setShown] = useState(false);
  const [isHeld, hold] = useState(false);
  const mayLeave = areShown && !isHeld && !isPaused && !hasEnded;
  useEffect(() => {
    if (!mayLeave) return;
    const timer = setTimeout(() => setShown(false), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [mayLeave]);
  return { areShown, hold, toggleControls: () => setShown(!areShown) };
}
