export interface Recording {
  /** An M4A file in the cache. */
  path: string;
  durationMs: number;
}

/** Records the microphone, whose permission the caller holds. One recording runs at a time. */
export interface AudioRecorder {
  /** Answers once the recording has begun. */
  start(): void;
  stop(): Recording;
}
