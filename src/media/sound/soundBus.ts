type Stop = () => void;

const players = new Set<Stop>();

/** Keeps the app to one sound at a time: whoever starts one triggers the bus first. */
export const soundBus = {
  /** Gives what takes the player off the bus again. */
  subscribe(stop: Stop): () => void {
    players.add(stop);
    return () => void players.delete(stop);
  },
  /** Stops every player before it returns, but for the one that is starting. */
  trigger(starting?: Stop): void {
    for (const stop of [...players]) if (stop !== starting) stop();
  },
};
