export interface Recording {
  /** An M4A file in the cache. */
  path: string;
  durationMs: number;
}

/** Records the microphone, one recording at a time. The caller must have the permission already. */
export interface AudioRecorder {
  /** Resolves once the recording has begun. */
  start(): void;
  stop(): Recording;
}
