import { execute } from '@/media';
import { decoded } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';

interface FadingClipOptions {
  size?: string;
  sound?: boolean;
  /** Replaces the default encoder options. */
  output?: string[];
}

/**
 * Creates a clip that fades from white to black in three seconds, with a black left quarter. The
 * brightness shows a frame's time, and the quarter its orientation.
 */
export async function makeFadingClip(name: string, options: FadingClipOptions = {}) {
  const { size = '160x120', sound = true } = options;
  const { output = ['-c:v', 'h264_mediacodec', '-b:v', '1M'] } = options;
  const path = `${cacheDir}/${name}`;
  const drawn = 'fade=out:d=3,drawbox=w=iw/4:c=black:t=fill';
  await execute([
    ...['-f', 'lavfi', '-i', `color=white:r=25:d=3:s=${size},${drawn}`],
    ...[...(sound ? ['-f', 'lavfi', '-i', 'sine=d=3'] : []), ...output, '-y', path],
  ]);
  return path;
}

/** Returns the brightness of both sides of the frame at the given time, from 0 to 10. */
export async function leftAndRight(path: string, seconds = 0): Promise<number[]> {
  const look = ['-vf', 'scale=8:1:flags=area,format=gray', '-f', 'rawvideo'];
  const row = await decoded(path, ['-ss', `${seconds}`, '-frames:v', '1', ...look]);
  return [row.at(0)!, row.at(-1)!].map((grey) => Math.round(grey / 25.5));
}
