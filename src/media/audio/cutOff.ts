import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import { fileSystem } from '@/platform/fileSystem';
import { isUsableSound } from '@/platform/mediaStreams';
import { isGuessed } from '../input/lengthOf';

/** Programs that write a WAV as a stream put 0 or a number near 2 or 4 GB in place of its length. */
const PLACEHOLDER = 0x7ff00000;
/** Bytes to read: other chunks may precede the sound. */
const HEAD_LENGTH = 1 << 16;

/** Returns where a WAV file ends according to its header; 0 if it doesn't say. */
async function endOfWav(path: string): Promise<number> {
  const head = Uint8Array.from(await fileSystem.readHead(path, HEAD_LENGTH));
  const view = new DataView(head.buffer);
  for (let at = 12; at + 8 <= head.length; ) {
    const length = view.getUint32(at + 4, true);
    const start = at + 8;
    if (String.fromCharCode(...head.subarray(at, start - 4)) === 'data')
      return length < PLACEHOLDER ? start + length : 0;
    at = start + length + (length % 2);
  }
  return 0;
}

/** Returns where the data of a WMA or WMV end according to the lengths of its first two objects. */
async function endOfAsf(path: string): Promise<number> {
  const lengthAt = async (start: number) => {
    const head = Uint8Array.from(await fileSystem.readHead(path, start + 24));
    return Number(new DataView(head.buffer).getBigUint64(start + 16, true));
  };
  const header = await lengthAt(0);
  return header + (await lengthAt(header));
}

/**
 * Whether a sound ends before the duration that its file states, as after an interrupted transfer.
 * `duration` is the measured one, in seconds.
 */
export async function isCutOffSound(
  path: string,
  found: MediaInformation,
  duration: number,
): Promise<boolean> {
  const { format_name, size, duration: whole, start_time } = found.format;
  // FFmpeg corrects the duration of these by the file's size.
  if (format_name === 'wav') return (await endOfWav(path)) > Number(size) * 1.02;
  if (format_name === 'asf') return (await endOfAsf(path)) > Number(size) * 1.02;
  // Another track, such as lyrics, may go on after the sound.
  const sound = found.streams.find(isUsableSound);
  const stated = sound?.duration ?? whole;
  // An MKV that starts late states the time of its end.
  const missing = Number(stated) - Math.max(0, Number(start_time) || 0) - duration;
  return missing > 0.5 + Number(stated) / 50 && !(await isGuessed(path, found));
}
