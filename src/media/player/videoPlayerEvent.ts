type Name = 'pause' | 'play';
type Listener = () => void;

const listeners: Record<Name, Set<Listener>> = { pause: new Set(), play: new Set() };

/** Pauses or starts all players whose playback is not controlled by their parent. */
export const videoPlayerEvent = {
  /** Returns a function that unsubscribes the listener. */
  on(name: Name, listener: Listener): () => void {
    listeners[name].add(listener);
    return () => videoPlayerEvent.off(name, listener);
  },
  off(name: Name, listener: Listener): void {
    listeners[name].delete(listener);
  },
  emit(name: Name): void {
    for (const listener of [...listeners[name]]) listener();
  },
  pause: (): void => videoPlayerEvent.emit('pause'),
  play: (): void => videoPlayerEvent.emit('play'),
};
