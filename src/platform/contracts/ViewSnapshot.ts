export interface ViewSnapshot {
  /** Writes what the view with this tag shows into a file; its ending tells the format. */
  capture(tag: number, path: string, quality: number): void;
}
