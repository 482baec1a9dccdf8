import { describeInput, exists, extensionOf, playsIn, type WrittenFile } from '@/media';

const video = /^\.(mp4|mov|mkv)$/;

/** Milliseconds by which a result may be shorter than it was promised to be. */
const tolerance = (length: number): number => 500 + length / 10;

/**
 * Looks at a finished video: whether it has its picture, in codecs that players take, and its length.
 * FFmpeg's own report is enough, unless it is none or doubtful.
 */
export async function checkResult(
  path: string,
  length: number,
  written?: WrittenFile,
): Promise<'good' | 'short' | 'unplayable'> {
  if (!video.test(extensionOf(path))) return 'good';
  const isShort = (seconds: number) => length - seconds * 1000 > tolerance(length);
  if (written && !isShort(written.seconds)) return rate(path, written);
  if (!(await exists(path))) return 'good';
  const { picture, sounds, duration } = await describeInput(path);
  const codecs = {
    pictures: picture ? [picture.codec] : [],
    sounds: sounds.map(({ codec }) => codec),
  };
  const rated = rate(path, codecs);
  // Without its sound, a screen recording ends with the last thing that moved.
  return rated === 'good' && sounds.length && isShort(duration) ? 'short' : rated;
}

const rate = (path: string, { pictures, sounds }: Pick<WrittenFile, 'pictures' | 'sounds'>) =>
  pictures.length && [...pictures, ...sounds].every((codec) => playsIn(path, codec))
    ? 'good'
    : 'unplayable';
