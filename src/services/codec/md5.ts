/*
 * Computes MD5 with 32-bit integer arithmetic. The bytes, an end mark and the length in bits fill
 * whole 64-byte blocks, and each block changes four running sums. These are finally written over
 * the start of the same buffer and read as hex.
 */
import { toHex } from './hex';
import { utf8Bytes } from './utf8';

const shifts = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const sines = Array.from({ length: 64 }, (_, index) =>
  Math.floor(Math.abs(Math.sin(index + 1)) * 2 ** 32),
);

/** MD5 of the text's UTF-8 bytes, as 32 lower-case hex digits. */
export function md5(text: string): string {
  const bytes = utf8Bytes(text);
  // Leaves room for the mark and eight bytes of length: 55 bytes still fit into one block, 56 need
  // two.
  const view = new DataView(new ArrayBuffer((((bytes.length + 8) >> 6) + 1) * 64));
  new Uint8Array(view.buffer).set(bytes);
  view.setUint8(bytes.length, 0x80);
  view.setUint32(view.byteLength - 8, bytes.length << 3, true);
  // The upper half of the bit count, which the shift above has lost.
  view.setUint32(view.byteLength - 4, bytes.length / 2 ** 29, true);

  const sums = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let block = 0; block < view.byteLength; block += 64) {
    let [a, b, c, d] = sums as [number, number, number, number];
    for (let i = 0; i < 64; i++) {
      const round = i >> 4;
      const mixed = [(b & c) | (~b & d), (d & b) | (~d & c), b ^ c ^ d, c ^ (b | ~d)][round]!;
      // The word's place in the block: `i` = 16 gives 81 & 15 = 1, so byte 4.
      const word = ([i, 5 * i + 1, 3 * i + 5, 7 * i][round]! & 15) * 4;
      const sum = (a + mixed + sines[i]! + view.getUint32(block + word, true)) | 0;
      const shift = shifts[round * 4 + (i & 3)]!;
      [a, d, c, b] = [d, c, b, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0];
    }
    [a, b, c, d].forEach((part, index) => {
      sums[index] = (sums[index]! + part) | 0;
    });
  }
  sums.forEach((sum, index) => {
    view.setUint32(index * 4, sum, true);
  });
  return toHex(new Uint8Array(view.buffer, 0, 16));
}
