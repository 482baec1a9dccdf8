/** Where these letters stand first; -1 without them. */
export function placeOf(letters: string, bytes: Uint8Array): number {
  const codes = [...letters].map((letter) => letter.charCodeAt(0));
  return bytes.findIndex((_, place) => codes.every((code, index) => bytes[place + index] === code));
}
