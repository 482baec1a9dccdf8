/** Takes pictures from the camera preview that is on the screen. */
export interface Camera {
  takePicture(path: string): void;
}
