/*
 * Converts bytes to and from Base64 and Latin-1 text. Two tables, built once on import, serve the
 * Base64 functions: `letters` leads from a six-bit value to a character code, `sixBits` from a
 * code back to the value, or to -1. The encoder collects character codes in a byte array and turns
 * them into a string in one step.
 */
import { asciiText } from './textDecoder';

const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const letters = Uint8Array.from(alphabet, (letter) => letter.charCodeAt(0));
const sixBits = new Int8Array(128).fill(-1);
letters.forEach((letter, value) => {
  sixBits[letter] = value;
});

/** Decodes Latin-1: each byte becomes the character with its code. */
export function latin1Text(bytes: Uint8Array): string {
  let text = '';
  // Engines limit the number of arguments in a call, so long input is converted in pieces.
  for (let i = 0; i < bytes.length; i += 8192) {
    // `apply` instead of spread, which would run an iterator over every byte.
    text += String.fromCharCode.apply(null, bytes.subarray(i, i + 8192) as never);
  }
  return text;
}

export function latin1Bytes(text: string): Uint8Array {
  const bytes = new Uint8Array(text.length);
  for (let i = 0; i < text.length; i++) {
    const unit = text.charCodeAt(i);
    if (unit > 255) {
      throw new Error(
        "'btoa' failed: The string to be encoded contains characters outside of the Latin1 range.",
      );
    }
    bytes[i] = unit;
  }
  return bytes;
}

/**
 * The single byte 0x4D gives the values 19, 16, 0 and 0, or `TQAA`, whose end then becomes `TQ==`.
 */
export function toBase64(bytes: Uint8Array): string {
  const out = new Uint8Array(Math.ceil(bytes.length / 3) * 4);
  let at = 0;
  for (let i = 0; i < bytes.length; i += 3) {
    // Bytes past the end are undefined, which counts as 0 here.
    const group = (bytes[i]! << 16) | (bytes[i + 1]! << 8) | bytes[i + 2]!;
    out[at++] = letters[group >> 18]!;
    out[at++] = letters[(group >> 12) & 63]!;
    out[at++] = letters[(group >> 6) & 63]!;
    out[at++] = letters[group & 63]!;
  }
  // 61 is `=`. A last group of one byte gets two of them, one of two bytes gets one, and a full
  // group none.
  out.fill(61, at - ((3 - (bytes.length % 3)) % 3));
  return asciiText(out);
}

/** Ignores characters outside the alphabet, such as line breaks. */
export function fromBase64(text: string): Uint8Array {
  let end = text.length;
  while (text[end - 1] === '=') end--;
  if (end % 4 === 1) {
    throw new Error("'atob' failed: The string to be decoded is not correctly encoded.");
  }
  // An upper limit: ignored characters leave bytes unused, which the final `subarray` cuts off.
  const bytes = new Uint8Array((end * 3) >> 2);
  let at = 0;
  let bits = 0;
  let count = 0;
  for (let i = 0; i < end; i++) {
    // Codes from 128 on are outside the table and count as -1 too.
    const value = sixBits[text.charCodeAt(i)] ?? -1;
    if (value < 0) continue;
    bits = (bits << 6) | value;
    count += 6;
    if (count < 8) continue;
    count -= 8;
    // The byte array keeps the low eight bits, so older bits in `bits` need no clearing.
    bytes[at++] = bits >> count;
  }
  return bytes.subarray(0, at);
}
