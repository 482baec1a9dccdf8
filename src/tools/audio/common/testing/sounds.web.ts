import { execute } from '@/media';
import { decoded, makePicture } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';

const RATE = 8000;

/** Writes a sine tone; `options` are FFmpeg's output options. */
export async function makeTone(
  name: string,
  { seconds = 3, pitch = 440, rate = 44_100, options = [] as string[] } = {},
) {
  const path = `${cacheDir}/${name}`;
  const source = `sine=f=${pitch}:r=${rate}:d=${seconds}`;
  await execute(['-f', 'lavfi', '-i', source, ...options, '-y', path]);
  return path;
}

export const makeToneWithCover = async (name: string): Promise<string> =>
  makeTone(name, {
    options: [
      ...['-i', await makePicture('cover.jpg', '64x64'), '-map', '0', '-map', '1'],
      ...['-c:v', 'copy', '-disposition:v', 'attached_pic'],
    ],
  });

/**
 * Decodes a file to measure its length, and its level and pitch at a given time (averaged over 0.1
 * s).
 */
export async function listenTo(path: string) {
  const bytes = await decoded(path, ['-vn', '-ac', '1', '-ar', `${RATE}`, '-f', 's16le']);
  const around = (seconds: number) =>
    Array.from({ length: RATE / 10 }, (_, index) =>
      bytes.readInt16LE(2 * (Math.round((seconds - 0.05) * RATE) + index)),
    );
  return {
    seconds: bytes.length / 2 / RATE,
    /** 1 is the level of a tone from `makeTone`. */
    levelAt: (seconds: number) => (Math.hypot(...around(seconds)) * Math.sqrt(20 / RATE)) / 4096,
    /** Hertz, in steps of ten. */
    pitchAt: (seconds: number) =>
      10 *
      around(seconds).filter((value, index, all) => value >= 0 && (all[index - 1] ?? 0) < 0).length,
  };
}
