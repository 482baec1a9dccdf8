export interface ViewSnapshot {
  /**
   * Writes what the view with this tag shows into a file; its ending tells the format. The view is drawn
   * `width` pixels wide, or at the screen's resolution; `height` follows its shape unless given.
   */
  capture(
    tag: number,
    path: string,
    quality: number,
    width: number | null,
    height: number | null,
  ): void;
}
