let slot: string | null = null;

/** Stores the trimmed file for the screen that requested it. */
export function setPendingAudioTrimPath(path: string): void {
  slot = path;
}

/** Returns the trimmed file once, and clears it. */
export function takePendingAudioTrimPath(): string | null {
  const path = slot;
  slot = null;
  return path;
}
