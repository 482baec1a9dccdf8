/**
 * XXTEA (Corrected Block TEA). The last word holds the message's length; of a key, the first 16
 * bytes count.
 */
const DELTA = 0x9e3779b9;

/**
 * Packs bytes into little-endian words and fills the last with zeros. With the length, five bytes
 * become three words, the third being 5.
 */
function toWords(bytes: Uint8Array, withLength: boolean): Int32Array {
  const count = Math.ceil(bytes.length / 4);
  const words = new Int32Array(count + (withLength ? 1 : 0));
  // The offset matters because `bytes` may be a part of a larger buffer.
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  const whole = bytes.length >> 2;
  for (let i = 0; i < whole; i++) words[i] = view.getInt32(i * 4, true);
  // `getInt32` would read past the view here, so the last one to three bytes are added singly.
  for (let i = whole * 4; i < bytes.length; i++) words[i >> 2]! |= bytes[i]! << (8 * (i & 3));
  if (withLength) words[count] = bytes.length;
  return words;
}

function toBytes(words: Int32Array, length = words.length * 4): Uint8Array {
  const bytes = new Uint8Array(words.length * 4);
  const view = new DataView(bytes.buffer);
  for (let i = 0; i < words.length; i++) view.setInt32(i * 4, words[i]!, true);
  return bytes.subarray(0, length);
}

/**
 * A shorter key is filled up with zeros.
 */
function keyWords(key: Uint8Array): Int32Array {
  const sixteen = new Uint8Array(16);
  sixteen.set(key.subarray(0, 16));
  return toWords(sixteen, false);
}

const mix = (z: number, y: number, sum: number, k: number): number =>
  (((z >>> 5) ^ (y << 2)) + ((y >>> 3) ^ (z << 4))) ^ ((sum ^ y) + (k ^ z));

export function encipher(data: Uint8Array, key: Uint8Array): Uint8Array {
  const v = toWords(data, true);
  const k = keyWords(key);
  const last = v.length - 1;
  let z = v[last]!;
  let sum = 0;
  // Short messages get more cycles: three words get 6 + 17 = 23, more than 52 words get 6.
  for (let cycle = 6 + Math.floor(52 / v.length); cycle > 0; cycle--) {
    sum = (sum + DELTA) | 0;
    const e = (sum >>> 2) & 3;
    for (let p = 0; p < last; p++) {
      z = (v[p]! + mix(z, v[p + 1]!, sum, k[(p & 3) ^ e]!)) | 0;
      v[p] = z;
    }
    z = (v[last]! + mix(z, v[0]!, sum, k[(last & 3) ^ e]!)) | 0;
    v[last] = z;
  }
  return toBytes(v);
}

/**
 * Returns null when the decrypted length is impossible: a wrong key, or data that was not
 * encrypted.
 */
export function decipher(data: Uint8Array, key: Uint8Array): Uint8Array | null {
  // Empty data ends in null: `Math.imul` takes the infinite cycle count as 0, the loop is skipped,
  // and the missing length fails the check.
  const v = toWords(data, false);
  const k = keyWords(key);
  const last = v.length - 1;
  let y = v[0]!;
  // Starts from the sum that enciphering ended with; `Math.imul` wraps to 32 bits just as the
  // repeated additions did.
  let sum = Math.imul(6 + Math.floor(52 / v.length), DELTA);
  while (sum !== 0) {
    const e = (sum >>> 2) & 3;
    // Runs backwards, so that `v[p - 1]` is still enciphered, as it was when `v[p]` was mixed with
    // it.
    for (let p = last; p > 0; p--) {
      y = (v[p]! - mix(v[p - 1]!, y, sum, k[(p & 3) ^ e]!)) | 0;
      v[p] = y;
    }
    y = (v[0]! - mix(v[last]!, y, sum, k[e]!)) | 0;
    v[0] = y;
    sum = (sum - DELTA) | 0;
  }
  const length = v[last]!;
  const room = 4 * last;
  // Filling adds at most three bytes, so two words of data allow only lengths from 5 to 8.
  return length >= room - 3 && length <= room ? toBytes(v.subarray(0, last), length) : null;
}
