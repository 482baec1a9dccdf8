const listeners = {
  /** The tab bar has appeared: load what the tabs show. */
  tabBarMounted: [] as (() => void)[],
  /** Another account has logged in: forget what belonged to the one before. */
  accountChanged: [] as (() => void)[],
};

type LifecycleEvent = keyof typeof listeners;

/** Listens for as long as the app runs. */
export const onLifecycle = (event: LifecycleEvent, listener: () => void): void =>
  void listeners[event].push(listener);

export function emitLifecycle(event: LifecycleEvent): void {
  for (const listener of listeners[event]) listener();
}
