import type { ViewProps } from 'react-native';

export interface CameraPreviewProps extends Omit<ViewProps, 'children'> {
  /** "back" unless said otherwise. */
  facing?: 'back' | 'front';
  /** Each QR code that comes into sight, once until another one does. */
  onScanned?(text: string): void;
  onError?(error: Error): void;
}

export interface CameraHandle {
  /** Writes what the camera sees into a JPEG file. */
  takePicture(path: string): Promise<void>;
}
