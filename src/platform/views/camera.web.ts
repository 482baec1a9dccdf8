export type Eye = HTMLVideoElement | HTMLImageElement;

/**
 * Draws the camera's current picture on a canvas, at its own resolution or at most `largest` pixels
 * on the longer side.
 */
export function look(eye: Eye, largest = Number.POSITIVE_INFINITY): HTMLCanvasElement | null {
  const isVideo = eye instanceof HTMLVideoElement;
  const width = isVideo ? eye.videoWidth : eye.naturalWidth;
  const height = isVideo ? eye.videoHeight : eye.naturalHeight;
  if (!width || !height) return null;
  const scale = Math.min(1, largest / Math.max(width, height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  canvas.getContext('2d')!.drawImage(eye, 0, 0, canvas.width, canvas.height);
  return canvas;
}

export async function readCode(eye: Eye): Promise<string | undefined> {
  const { default: decodeQR } = await import('qr/decode.js');
  const canvas = look(eye, 1000);
  if (!canvas) return undefined;
  try {
    return decodeQR(canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height));
  } catch {
    // No QR code was found.
    return undefined;
  }
}

export const openCamera = (facing: 'back' | 'front'): Promise<MediaStream> =>
  navigator.mediaDevices.getUserMedia({
    video: { facingMode: facing === 'back' ? 'environment' : 'user' },
  });
