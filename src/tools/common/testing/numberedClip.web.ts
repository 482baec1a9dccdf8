import { execute } from '@/media';
import { decoded } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';

/**
 * Creates a clip in which a frame's brightness is its number (up to 44), with a beep after one
 * second.
 */
export async function makeNumberedClip(
  name: string,
  { seconds = 3, fps = 10 } = {},
): Promise<string> {
  const path = `${cacheDir}/${name}`;
  await execute([
    ...['-f', 'lavfi', '-i', `color=s=64x48:r=${fps}:d=${seconds},geq=lum=16+5*N:cb=128:cr=128`],
    ...['-f', 'lavfi', '-i', `aevalsrc='sin(4000*t)*between(t,1,1.1)':d=${seconds}`],
    ...['-c:v', 'h264_mediacodec', '-b:v', '1M', '-y', path],
  ]);
  return path;
}

/**
 * Returns the numbers of all frames of a file made from such a clip. `crop` is a filter for the part
 * to look at.
 */
export async function frameNumbers(path: string, crop = 'null'): Promise<number[]> {
  const look = [
    '-vf',
    `${crop},scale=2:2:flags=area`,
    '-fps_mode',
    'passthrough',
    '-pix_fmt',
    'yuv420p',
  ];
  const bytes = await decoded(path, [...look, '-f', 'rawvideo']);
  return [...bytes]
    .filter((_, index) => index % 6 === 0)
    .map((luma) => Math.abs(Math.round((luma - 16) / 5)));
}

/** Returns seconds. */
export async function beepTime(path: string): Promise<number> {
  const samples = await decoded(path, ['-ac', '1', '-ar', '8000', '-f', 'u8']);
  return samples.findIndex((sample) => Math.abs(sample - 128) > 40) / 8000;
}
