import { toHex } from './codec/hex';

/**
 * Uses the platform's `crypto` if there is one. Ids are needed before any package, such as a
 * polyfill, has loaded.
 */
function randomBytes(length: number): Uint8Array {
  const bytes = new Uint8Array(length);
  const source = (globalThis as { crypto?: { getRandomValues(into: Uint8Array): void } }).crypto;
  if (source) source.getRandomValues(bytes);
  else bytes.set(bytes.map(() => Math.random() * 256));
  return bytes;
}

export const randomHex = (digits: number): string => toHex(randomBytes(Math.ceil(digits / 2)));

/** A random (version 4) UUID with 36 characters. */
export function randomUuid(): string {
  const bytes = randomBytes(16);
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  return toHex(bytes).replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

/** Random lower-case letters and digits, to tell apart names created in the same millisecond. */
export const randomLetters = (length: number): string =>
  Array.from(randomBytes(length), (byte) => (byte % 36).toString(36)).join('');
