let slot: string | null = null;

/** Leaves the trimmed file for whoever asked for it. */
export function setPendingAudioTrimPath(path: string): void {
  slot = path;
}

/** Empties the slot. */
export function takePendingAudioTrimPath(): string | null {
  const path = slot;
  slot = null;
  return path;
}
