/** Where the core calls up into features. Each does nothing until a `register.ts` has set it. */
export const handlers = {
  /** A finished screen recording that waits to become text; taken once. */
  takeScreenRecording: async (): Promise<{ filePath?: string } | null | undefined> => null,
  parseScreenRecording: (_filePath: string): void => {},
  /** The recording of the user's voice, which leaving the tab would end. */
  isRecordingVoice: (): boolean => false,
  stopRecordingVoice: (): void => {},
  /** The account of the last answer is waiting to be deleted. */
  showLogoffPending: (_msg: string): void => {},
  /** Files in the cache that cannot be made again: clearing spares them. */
  filesToKeep: (): string[] => [],
  showSplashAd: async (): Promise<void> => {},
};

export const setHandlers = (given: Partial<typeof handlers>): void =>
  void Object.assign(handlers, given);
