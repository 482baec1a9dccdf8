import { describeInput, exists, extensionOf, playsIn, type WrittenFile } from '@/media';

const video = /^\.(mp4|mov|mkv)$/;

/** Milliseconds by which a result may be shorter than expected. */
const tolerance = (length: number): number => 500 + length / 10;

/**
 * Checks that a finished video has a picture, codecs that players support, and the length that it
 * must have, in milliseconds; 0 if that is unknown. Uses FFmpeg's own log if that is conclusive, and
 * otherwise probes the file.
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
  // A screen recording without sound may end early: its last frame is the last one that changed.
  return rated === 'good' && sounds.length && isShort(duration) ? 'short' : rated;
}

const rate = (path: string, { pictures, sounds }: Pick<WrittenFile, 'pictures' | 'sounds'>) =>
  pictures.length && [...pictures, ...sounds].every((codec) => playsIn(path, codec))
    ? 'good'
    : 'unplayable';
