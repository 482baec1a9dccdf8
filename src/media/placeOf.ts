/** Index of the first occurrence of an ASCII text in the bytes, or -1. */
export function placeOf(letters: string, bytes: Uint8Array): number {
  const codes = [...letters].map((letter) => letter.charCodeAt(0));
  return bytes.findIndex((_, place) => codes.every((code, index) => bytes[place + index] === code));
}
