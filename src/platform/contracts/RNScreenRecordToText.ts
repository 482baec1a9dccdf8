export interface ScreenRecordResult {
  filePath?: string;
  createdAt?: number;
}

/** Records what another app plays, until the user taps a button that floats above it. */
export interface RNScreenRecordToText {
  /** Brings up the app of that scheme. Fails with the code "NO_OVERLAY_PERMISSION" without a floating window. */
  startRecord(urlScheme: string | null): void;
  isRecording(): boolean;
  /** The finished recording; given out once. */
  consumePendingResult(): ScreenRecordResult | null;
}
