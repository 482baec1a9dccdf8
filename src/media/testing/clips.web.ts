import { readFileSync } from 'node:fs';
import { execute } from '../execute';
import { describeInput } from '../input/describeInput';
import { generateOutputPath } from '../paths';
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

/** Another clip, written from one with these options. */
export async function remake(clip: string, name: string, options: string[]): Promise<string> {
  const path = `${cacheDir}/${name}`;
  await execute(['-i', clip, ...options, '-y', path]);
  return path;
}

/** Size as a player shows it, length and streams of a result, as a test expects them. */
export async function probed(path: string) {
  const { picture, duration, sounds } = await describeInput(path);
  const size = picture && `${picture.width}x${picture.height}`;
  return { size, duration, sound: sounds.length > 0 };
}

/** What comes out of a file with these options, without any container. */
export async function decoded(path: string, options: string[]): Promise<Buffer> {
  const raw = generateOutputPath('raw');
  await execute(['-i', path, ...options, '-y', raw]);
  return readFileSync(raw);
}
