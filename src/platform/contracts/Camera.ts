/** Works with the preview that is on the screen. */
export interface Camera {
  takePicture(path: string): void;
}
