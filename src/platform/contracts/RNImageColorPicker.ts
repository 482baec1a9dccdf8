/** The eyedropper's look into a picture. */
export interface RNImageColorPicker {
  /** "#RRGGBB"; `x` and `y` run from 0 to 1 across the picture. */
  getPixelColor(imageUri: string, x: number, y: number): string;
  /** Lets go of the picture that is kept between two looks. */
  clearCache(): boolean;
}
