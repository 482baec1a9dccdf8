// A clip of a single colour, so that a frame of the joined file shows its origin.
import { execute } from '@/media';
import { decoded } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';

interface ColorClip {
  size: string;
  fps: number;
  seconds: number;
  /** FFmpeg source of the sound. */
  sound?: string;
  /** Filters for the picture. */
  drawn?: string;
}

export async function makeColorClip(color: string, clip: ColorClip): Promise<string> {
  const { size, fps, seconds, sound, drawn = 'null' } = clip;
  const path = `${cacheDir}/${color}.mp4`;
  await execute([
    ...['-f', 'lavfi', '-i', `color=${color}:s=${size}:r=${fps}:d=${seconds}`],
    ...(sound ? ['-f', 'lavfi', '-i', sound] : []),
    ...['-vf', drawn, '-c:v', 'h264_mediacodec', '-b:v', '1M', '-y', path],
  ]);
  return path;
}

/**
 * Red: 1 s, landscape, with a longer sound. Green: 0.41 s, portrait, silent. Blue: 0.6 s, with a
 * white flash and a beep in the last 0.2 s.
 */
export const makeUnlikeClips = () =>
  Promise.all([
    makeColorClip('red', {
      size: '64x36',
      fps: 24,
      seconds: 0.75,
      sound: 'aevalsrc=0:d=1:s=48000',
    }),
    makeColorClip('lime', { size: '36x64', fps: 60, seconds: 0.41 }),
    makeColorClip('blue', {
      size: '48x48',
      fps: 25,
      seconds: 0.6,
      sound: "aevalsrc='gte(t,0.4)*sin(6000*t)':d=0.6",
      drawn: "drawbox=c=white:t=fill:enable='gte(t,0.4)'",
    }),
  ]);

/** Returns red, green and blue in the middle of each frame. */
export async function middleColors(path: string): Promise<number[][]> {
  const look = ['-vf', 'crop=8:8,scale=1:1:flags=area', '-pix_fmt', 'rgb24', '-f', 'rawvideo'];
  const bytes = [...(await decoded(path, look))];
  return Array.from({ length: bytes.length / 3 }, (_, index) =>
    bytes.slice(3 * index, 3 * index + 3),
  );
}

const NAMES: Record<string, string> = { 100: 'red', '010': 'lime', '001': 'blue', 111: 'white' };

/**
 * Returns the colours of a joined file in order, and the delay in seconds between its flash and its
 * beep.
 */
export async function watchJoined(path: string, fps = 30) {
  const bitOf = (value: number) => (value > 230 ? 1 : value < 25 ? 0 : '?');
  const frames = (await middleColors(path)).map((color) => NAMES[color.map(bitOf).join('')]);
  const sound = await decoded(path, ['-ac', '1', '-ar', '8000', '-f', 's16le']);
  const samples = Array.from({ length: sound.length / 2 }, (_, index) =>
    sound.readInt16LE(2 * index),
  );
  const beep = samples.findIndex((sample) => Math.abs(sample) > 3000) / 8000;
  return {
    colors: frames.filter(Boolean).filter((name, index, all) => name !== all[index - 1]),
    lag: beep < 0 ? undefined : beep - frames.indexOf('white') / fps,
  };
}
