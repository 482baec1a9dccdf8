export interface ScreenRecordResult {
  filePath?: string;
  createdAt?: number;
}

/** Records the sound of another app until the user taps a floating button. */
export interface RNScreenRecordToText {
  /**
   * Starts recording and opens the app with that URL scheme. Rejects with "NO_OVERLAY_PERMISSION"
   * if the app may not draw over others.
   */
  startRecord(urlScheme: string | null): void;
  isRecording(): boolean;
  /** Returns a finished recording, only once. */
  consumePendingResult(): ScreenRecordResult | null;
}
