/**
 * Callbacks by which services reach features without importing them. Each is a no-op until a
 * `register.ts` sets it.
 */
export const handlers = {
  /** Returns a finished screen recording that waits to be transcribed, once. */
  takeScreenRecording: async (): Promise<{ filePath?: string } | null | undefined> => null,
  parseScreenRecording: (_filePath: string): void => {},
  /** Whether the user's voice is being recorded; leaving the tab would stop it. */
  isRecordingVoice: (): boolean => false,
  stopRecordingVoice: (): void => {},
  /** Tells the user that the account is due for deletion; `_msg` is the server's text. */
  showLogoffPending: (_msg: string): void => {},
  showSplashAd: async (): Promise<void> => {},
};

export const setHandlers = (given: Partial<typeof handlers>): void =>
  void Object.assign(handlers, given);
