/** Processes downloaded HLS segments natively, as they are too large to pass through JavaScript. */
export interface Segments {
  /**
   * Decrypts and unwraps a segment's media into `to`. Returns false and writes nothing if it is cut
   * off or has no media.
   */
  unpack(options: UnpackOptions): boolean;
  /** Concatenates segments into `to`; rejects if their formats differ. */
  join(files: string[], to: string): void;
}

export interface UnpackOptions {
  from: string;
  to: string;
  /** The part of the file that is the segment; the whole file by default. */
  range?: { offset: number; length: number };
  /** AES-128-CBC; key and IV are 32 hex digits each. */
  cipher?: { key: string; iv: string };
  /** Duration according to the playlist. */
  seconds?: number;
}
