import { fail } from '../fail.ts';

export const [GIF_EXTENSION, GIF_END] = [0x21, 0x3b];
const FRAME = 0x2c;

/** Size of the colour table in bytes, encoded in these flags. */
const colorTable = (flags: number) => (flags & 0x80 ? 3 << ((flags & 7) + 1) : 0);

/**
 * Yields a GIF's header and its blocks up to the end mark, which some programs omit. Throws a
 * RangeError when the data are cut off.
 */
export function* gifBlocks(gif: Buffer): Generator<Buffer> {
  let at = 13 + colorTable(gif.readUInt8(10));
  yield gif.subarray(0, at);
  while (at !== gif.length && gif.readUInt8(at) !== GIF_END) {
    const start = at;
    if (gif[at] === FRAME) at += 11 + colorTable(gif.readUInt8(at + 9));
    else if (gif[at] === GIF_EXTENSION) at += 2;
    else throw fail('NO_PICTURE', 'The GIF is damaged');
    // A block consists of sub-blocks, each preceded by its length; an empty one ends it.
    while (gif.readUInt8(at)) at += 1 + gif.readUInt8(at);
    at++;
    yield gif.subarray(start, at);
  }
}
