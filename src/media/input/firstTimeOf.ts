import { fileSystem } from '@/platform/fileSystem';
import { placeOf } from '../placeOf';

const HEAD_LENGTH = 1 << 16;
const FIRST_CLUSTER = '\x1fC\xb6u';
/** Elements of a cluster. */
const [TIME, GROUP, BLOCK, SIMPLE_BLOCK] = [0xe7, 0xa0, 0xa1, 0xa3];

/** Returns the time of the first frame of an MKV in seconds; 0 if it is not found. */
export async function firstTimeOf(path: string): Promise<number> {
  const head = Uint8Array.from(await fileSystem.readHead(path, HEAD_LENGTH));
  const view = new DataView(head.buffer);
  const numberAt = (from: number, to: number) =>
    head.subarray(from, to).reduce((value, byte) => value * 0x100 + byte, 0);
  /** The leading zero bits of an element's length tell how many bytes the length has. */
  const widthAt = (place: number) => Math.clz32(head[place]!) - 23;

  const cluster = placeOf(FIRST_CLUSTER, head) + FIRST_CLUSTER.length;
  if (cluster < FIRST_CLUSTER.length) return 0;
  let time = 0;
  for (let at = cluster + widthAt(cluster); at + 16 < head.length; ) {
    const start = at + 1 + widthAt(at + 1);
    const length = numberAt(at + 1, start) - 2 ** (7 * (start - at - 1));
    if (head[at] === BLOCK || head[at] === SIMPLE_BLOCK)
      return (time + view.getInt16(start + 1)) / 1000;
    if (head[at] === TIME) time = numberAt(start, start + length);
    at = head[at] === GROUP ? start : start + length;
  }
  return 0;
}
