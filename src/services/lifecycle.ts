const listeners = {
  /** The tab bar has mounted: load what the tabs show. */
  tabBarMounted: [] as (() => void)[],
  /**
   * The user has logged out, or another account has logged in: forget the old account's data. For
   * what the user enters, use `forgetInputWithAccount` of `services/user/ownership`.
   */
  accountChanged: [] as (() => void)[],
  /** An account has logged in, and the data stored for it has been restored. */
  accountEntered: [] as (() => void)[],
};

type LifecycleEvent = keyof typeof listeners;

/** Registers a listener for good; there is no way to unsubscribe. */
export const onLifecycle = (event: LifecycleEvent, listener: () => void): void =>
  void listeners[event].push(listener);

export function emitLifecycle(event: LifecycleEvent): void {
  for (const listener of listeners[event]) listener();
}
