import { fileSystem } from '@/platform/fileSystem';

const HEAD_LENGTH = 1 << 16;
/** Elements that contain the others. */
const [SEGMENT, CLUSTER, GROUP] = [0x18538067, 0x1f43b675, 0xa0];
const [CLUSTER_TIME, BLOCK, SIMPLE_BLOCK] = [0xe7, 0xa1, 0xa3];

/** Returns the time of the first frame of an MKV in seconds; 0 if it is not found. */
export async function firstTimeOf(path: string): Promise<number> {
  const head = Uint8Array.from(await fileSystem.readHead(path, HEAD_LENGTH));
  const view = new DataView(head.buffer);
  const numberAt = (from: number, to: number, above = 0) =>
    head.subarray(from, to).reduce((value, byte) => value * 0x100 + byte, above);
  /** The leading zero bits of an element's id and length tell how many bytes each one has. */
  const endAt = (place: number) => place + Math.clz32(head[place]!) - 23;

  let time = 0;
  for (let at = 0; at + 16 < head.length; ) {
    const idEnd = endAt(at);
    const start = endAt(idEnd);
    const length = numberAt(idEnd + 1, start, head[idEnd]! & (0xff >> (start - idEnd)));
    const id = numberAt(at, idEnd);
    if (id === BLOCK || id === SIMPLE_BLOCK) return (time + view.getInt16(start + 1)) / 1000;
    if (id === CLUSTER_TIME) time = numberAt(start, start + length);
    at = [SEGMENT, CLUSTER, GROUP].includes(id) ? start : start + length;
  }
  return 0;
}
