/** Reads pixel colours for the eyedropper. */
export interface RNImageColorPicker {
  /** Returns "#RRGGBB"; `x` and `y` are fractions of the picture's size, from 0 to 1. */
  getPixelColor(imageUri: string, x: number, y: number): string;
  /** Releases the decoded picture that is cached between calls. */
  clearCache(): boolean;
}
