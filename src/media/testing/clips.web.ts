import { execute } from '../execute';
import { probeMediaFile } from '../probe';
import { cacheDir } from './localPhone';

interface ClipOptions {
  size?: string;
  /** Seconds. */
  duration?: number;
  sound?: boolean;
  /** FFmpeg's source of the picture, without size and length. */
  picture?: string;
}

/** A small clip for a test: a moving picture and a tone. */
export async function makeClip(name: string, options: ClipOptions = {}): Promise<string> {
  const { size = '320x240', duration = 2, sound = true, picture = 'testsrc2=r=25' } = options;
  const path = `${cacheDir}/${name}`;
  await execute([
    ...['-f', 'lavfi', '-i', `${picture}:s=${size}:d=${duration}`],
    ...(sound ? ['-f', 'lavfi', '-i', `sine=d=${duration}`] : []),
    ...['-c:v', 'h264_mediacodec', '-b:v', '1M', '-y', path],
  ]);
  return path;
}

export async function makePicture(name: string, size = '320x240'): Promise<string> {
  const path = `${cacheDir}/${name}`;
  await execute(['-f', 'lavfi', '-i', `testsrc2=s=${size}`, '-frames:v', '1', '-y', path]);
  return path;
}

/** Size, length and streams of a result, as a test expects them. */
export async function probed(path: string) {
  const { videoWidth, videoHeight, duration, hasAudioStream } = await probeMediaFile(path);
  const size = videoWidth && `${videoWidth}x${videoHeight}`;
  return { size, duration, sound: hasAudioStream };
}
