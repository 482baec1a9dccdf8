import { useEffect, useState } from 'react';
import type { Playback } from './Playback';

const SHOWN_MS = 3000;

/** Shows or hides the controls on tap. While the video plays, they disappear after a moment. */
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
