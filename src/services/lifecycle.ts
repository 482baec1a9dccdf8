const listeners = {
  /** The tab bar has appeared: load what the tabs show. */
  tabBarMounted: [] as (() => void)[],
  /**
   * The account has left: its user has logged out, or another one has logged in. Forget what was
   * its. For what the user enters there is `forgetInputWithAccount` of `services/user/ownership`.
   */
  accountChanged: [] as (() => void)[],
  /** An account has taken over the phone: what was put aside for it is back in the storage. */
  accountEntered: [] as (() => void)[],
};

type LifecycleEvent = keyof typeof listeners;

/** Listens for as long as the app runs. */
export const onLifecycle = (event: LifecycleEvent, listener: () => void): void =>
  void listeners[event].push(listener);

export function emitLifecycle(event: LifecycleEvent): void {
  for (const listener of listeners[event]) listener();
}
