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
  /** FFmpeg's source filter for the video, without size and duration. */
  picture?: string;
}

/** Creates a short test clip with a moving picture and a tone. */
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

/** Converts a clip with these FFmpeg options. */
export async function remake(clip: string, name: string, options: string[]): Promise<string> {
  const path = `${cacheDir}/${name}`;
  await execute(['-i', clip, ...options, '-y', path]);
  return path;
}

/** Displayed size, duration and presence of sound, to compare in a test. */
export async function probed(path: string) {
  const { picture, duration, sounds } = await describeInput(path);
  const size = picture && `${picture.width}x${picture.height}`;
  return { size, duration, sound: sounds.length > 0 };
}

/** Returns the raw output of FFmpeg with these options, without a container format. */
export async function decoded(path: string, options: string[]): Promise<Buffer> {
  const raw = generateOutputPath('raw');
  await execute(['-i', path, ...options, '-y', raw]);
  return readFileSync(raw);
}
