/*
 * Shows a camera stream in a video element or, after `openCamera` fails, a picture chosen by the
 * user. Both elements use the same `eye` ref, so scanning and `takePicture` read whichever is
 * shown without knowing its source. Scanning only runs while the parent passes `onScanned`.
 */
import { forwardRef, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { type Eye, look, openCamera, readCode } from './camera.web';
import type { CameraHandle, CameraPreviewProps } from './cameraProps';
import { writeCanvas } from './canvasFile.web';

const filling = { width: '100%', height: '100%', objectFit: 'cover' } as const;

function useScanning(eye: { current: Eye | null }, onScanned?: (text: string) => void) {
  // Holds the newest callback, so that a new function on each render neither restarts the timer
  // nor forgets the last code.
  const tell = useRef(onScanned);
  tell.current = onScanned;
  const wanted = !!onScanned;
  useEffect(() => {
    if (!wanted) return;
    let last: string | undefined;
    const timer = setInterval(async () => {
      const text = eye.current ? await readCode(eye.current) : undefined;
      // Reports a code once while it stays in view: the readings A, A, B, A are told as A, B, A.
      // An empty reading does not reset `last`, so the same code stays silent when it returns
      // after a gap.
      if (!text || text === last) return;
      last = text;
      tell.current?.(text);
    }, 250);
    return () => clearInterval(timer);
  }, [wanted]);
}

/** Shows the computer's camera. If there is none, the user can choose a picture instead. */
export const CameraPreview = forwardRef<CameraHandle, CameraPreviewProps>(function CameraPreview(
  { facing = 'back', onScanned, onError, ...props },
  ref,
) {
  const eye = useRef<Eye>(null);
  const [isMissing, setMissing] = useState(false);
  const [picture, setPicture] = useState<string>();
  useScanning(eye, onScanned);
  useImperativeHandle(
    ref,
    () => ({
      async takePicture(path) {
        const canvas = eye.current && look(eye.current);
        if (!canvas) throw new Error('相机还没有画面');
        await writeCanvas(canvas, path, 0.92);
      },
    }),
    [],
  );

  useEffect(() => {
    let stream: MediaStream | undefined;
    // Set by the cleanup. A camera that opens only after that is stopped at once, or it would stay
    // on without a view.
    let gone = false;
    const stop = () => {
      for (const track of stream?.getTracks() ?? []) track.stop();
    };
    openCamera(facing).then(
      (opened) => {
        stream = opened;
        if (gone) stop();
        else (eye.current as HTMLVideoElement).srcObject = stream;
      },
      (error) => {
        if (gone) return;
        setMissing(true);
        onError?.(error);
      },
    );
    return () => {
      gone = true;
      stop();
    };
  }, [facing]);

  if (!isMissing) {
    return (
      <View {...props}>
        <video ref={eye as never} autoPlay muted playsInline style={filling} />
      </View>
    );
  }
  return (
    <View {...props}>
      {picture && <img ref={eye as never} src={picture} alt="" style={filling} />}
      <label style={{ position: 'absolute', inset: 0, display: 'grid', placeItems: 'center' }}>
        {!picture && <Text style={{ color: '#fff' }}>没有摄像头，点这里选一张图片代替</Text>}
        <input
          type="file"
          accept="image/*"
          hidden
          onChange={({ target }) =>
            target.files?.[0] && setPicture(URL.createObjectURL(target.files[0]))
          }
        />
      </label>
    </View>
  );
});
