export interface ViewSnapshot {
  /**
   * Saves a picture of a view, given its React tag; the extension of `path` sets the format.
   * `width` is in pixels, by default that of the screen; `height` keeps the view's proportions by
   * default.
   */
  capture(
    tag: number,
    path: string,
    quality: number,
    width: number | null,
    height: number | null,
  ): void;
}
