/**
 * Where features hang into the core. A feature fills its hooks when it loads; until then they are
 * silent. Those that several features fill are lists.
 */
export const hooks = {
  /** The root component has appeared. */
  appMounted: [] as (() => void)[],
  /** The tab bar has appeared: load what the tabs show. */
  tabBarMounted: [] as (() => void)[],
  /** Another account has logged in: forget what belonged to the one before. */
  accountChanged: [] as (() => void)[],
  /** A finished screen recording that waits to become text; taken once. */
  takeScreenRecording: async (): Promise<{ filePath?: string } | null | undefined> => null,
  parseScreenRecording: (_filePath: string): void => {},
  /** The recording of the user's voice, which leaving the tab would end. */
  isRecordingVoice: (): boolean => false,
  stopRecordingVoice: (): void => {},
  /** The account of the last answer is waiting to be deleted. */
  showLogoffPending: (_msg: string): void => {},
  showSplashAd: async (): Promise<void> => {},
};

type Lists = 'appMounted' | 'tabBarMounted' | 'accountChanged';

export const onHook = (name: Lists, run: () => void): void => void hooks[name].push(run);
export const runHook = (name: Lists): void => {
  for (const run of hooks[name]) run();
};
export const fillHooks = (filled: Partial<Omit<typeof hooks, Lists>>): void =>
  void Object.assign(hooks, filled);
