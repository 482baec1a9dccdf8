/*
 * Wraps the native camera view: unpacks its events into plain text and `Error` objects, and lets
 * the parent take pictures through the ref. Pictures are taken by the `Camera` module, not by the
 * view, so the handle depends on no props.
 */
import { forwardRef, useImperativeHandle } from 'react';
import { type NativeSyntheticEvent, requireNativeComponent, type ViewProps } from 'react-native';
import { module } from '../module';
import type { CameraHandle, CameraPreviewProps } from './cameraProps';

interface NativeProps extends ViewProps {
  facing: 'back' | 'front';
  onScanned(event: NativeSyntheticEvent<{ text: string }>): void;
  onFailed(event: NativeSyntheticEvent<{ message: string }>): void;
}
const NativeCamera = requireNativeComponent<NativeProps>('CameraPreview');

export const CameraPreview = forwardRef<CameraHandle, CameraPreviewProps>(function CameraPreview(
  { facing = 'back', onScanned, onError, ...props },
  ref,
) {
  useImperativeHandle(
    ref,
    () => ({
      async takePicture(path) {
        // Looked up at each call, so a missing module rejects this promise instead of breaking the
        // view.
        const camera = module('Camera');
        if (!camera) throw new Error('相机不可用');
        await camera.takePicture(path);
      },
    }),
    [],
  );
  return (
    <NativeCamera
      {...props}
      facing={facing}
      onScanned={({ nativeEvent }) => onScanned?.(nativeEvent.text)}
      onFailed={({ nativeEvent }) => onError?.(new Error(nativeEvent.message))}
    />
  );
});
