import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import { fileSystem } from '@/platform/fileSystem';
import { decimal } from '../decimal';
import { placeOf } from '../placeOf';
import { type FFmpegRunOptions, ffmpeg } from '../runner';

const [EXTENSION, FRAME, END] = [0x21, 0x2c, 0x3b];

/** Returns the size of the colour table in bytes, encoded in these flags. */
const colorTable = (flags = 0): number => (flags & 0x80 ? 3 << ((flags & 7) + 1) : 0);

function readFrames(gif: Uint8Array) {
  let frames = 0;
  let at = 13 + colorTable(gif[10]);
  while (gif[at] === EXTENSION || gif[at] === FRAME) {
    const isFrame = gif[at] === FRAME;
    at += isFrame ? 11 + colorTable(gif[at + 9]) : 2;
    // Each sub-block starts with its length. An empty one ends the block.
    while (gif[at]) at += 1 + gif[at]!;
    at++;
    if (isFrame && at <= gif.length) frames++;
  }
  // Some programs write no end mark, and every viewer plays such a file.
  return { frames, isWhole: gif[at] === END || (frames > 0 && at === gif.length) };
}

type Damage = 'unreadable' | 'incomplete' | undefined;

/** FFmpeg accepts an incomplete GIF frame or omits it, so possibly there isn't even a first one. */
async function damageOfGif(path: string): Promise<Damage> {
  const [last, end] = await fileSystem.readTail(path, 2);
  // Nearly all GIFs end like this, and needn't be parsed.
  if (last === 0 && end === END) return undefined;
  const { frames, isWhole } = readFrames(await fileSystem.readBytes(path));
  if (isWhole) return undefined;
  return frames ? 'incomplete' : 'unreadable';
}

/**
 * Detects an animation that was only partly transferred. FFmpeg reads the available part without an
 * error.
 */
export async function damageOfAnimation(
  path: string,
  { format }: MediaInformation,
): Promise<Damage> {
  if (format.format_name === 'gif') return damageOfGif(path);
  if (format.format_name === 'apng') {
    return placeOf('IEND', await fileSystem.readTail(path, 12)) < 0 ? 'incomplete' : undefined;
  }
  if (format.format_name !== 'webp_anim') return undefined;
  const head = await fileSystem.readHead(path, 8);
  const length = 8 + new DataView(head.buffer, head.byteOffset).getUint32(4, true);
  return length > Number(format.size) ? 'incomplete' : undefined;
}

/** Before version 9, FFmpeg reads no animated WebP. */
export const isAnimation = ({ picture }: { picture?: { codec: string } }): boolean =>
  /^(gif|apng|webp_anim)$/.test(picture?.codec ?? '');

/** Counts a picture's frames, but only up to two; 0 if FFmpeg cannot read it. */
export async function countFrames(path: string, options: FFmpegRunOptions): Promise<number> {
  let count = 0;
  const reading = ['-i', path, '-map', '0:V:0', '-c', 'copy', '-frames:v', '2', '-f', 'null', '-'];
  await ffmpeg.run(reading, {
    ...options,
    onStatistics: ({ frames }) => {
      count = frames;
    },
  });
  return count;
}

/**
 * Filters for an animation that FFmpeg repeats, which begin each repetition when the one before has
 * ended. Before version 7, FFmpeg guesses how long the last frame is shown. Like in browsers, a frame
 * that is to last 10 ms or less lasts 100 ms.
 */
export function keepRepetitions(input: {
  picture?: { codec: string; frames: number };
  duration: number;
}): string[] {
  const { picture, duration } = input;
  if (!picture?.frames || !isAnimation(input)) return [];
  const start = `round(N/${picture.frames}*${decimal(duration)}/TB)`;
  // The stated duration of a GIF without delays lacks the last frame.
  const isWithin = `mod(N,${picture.frames})+lte(${start},PREV_OUTPTS)`;
  const step = 'if(lt((PTS-PREV_INPTS)*TB,0.011),0.1/TB,PTS-PREV_INPTS)';
  return [`setpts='if(${isWithin},PREV_OUTPTS+${step},${start})'`];
}
