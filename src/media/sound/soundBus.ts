type Stop = () => void;

const players = new Set<Stop>();

/** Ensures that only one sound plays at a time: call `trigger` before starting one. */
export const soundBus = {
  /** Registers a player's stop function; returns a function that removes it. */
  subscribe(stop: Stop): () => void {
    players.add(stop);
    return () => void players.delete(stop);
  },
  /** Stops all players, except the one that is starting. */
  trigger(starting?: Stop): void {
    for (const stop of [...players]) if (stop !== starting) stop();
  },
};
