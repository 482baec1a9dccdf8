import type { ViewProps } from 'react-native';

export interface CameraPreviewProps extends Omit<ViewProps, 'children'> {
  /** "back" by default. */
  facing?: 'back' | 'front';
  /** Called for each QR code; not again until another one was scanned. */
  onScanned?(text: string): void;
  onError?(error: Error): void;
}

export interface CameraHandle {
  /** Saves the current picture as a JPEG. */
  takePicture(path: string): Promise<void>;
}
