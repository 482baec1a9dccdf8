/** Shorter pauses are ignored, as players stop briefly when they start or seek. */
const SETTLING_MS = 150;

/**
 * Returns a listener for `onPlaybackStateChanged` that calls `pause` when the system has paused the
 * player, for a call or another app.
 */
export function pauseWithSystem(pause: () => void) {
  let settling: ReturnType<typeof setTimeout>;
  return ({ isPlaying }: { isPlaying: boolean }): void => {
    clearTimeout(settling);
    if (!isPlaying) settling = setTimeout(pause, SETTLING_MS);
  };
}
