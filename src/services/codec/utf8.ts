/**
 * Converts strings to UTF-8 bytes and back without the platform's own classes. The encoder
 * reserves three bytes for each UTF-16 unit, which is enough because a surrogate pair takes four
 * bytes for two units.
 */
export function utf8Bytes(text: string): Uint8Array {
  const bytes = new Uint8Array(text.length * 3);
  let at = 0;
  for (let i = 0; i < text.length; i++) {
    const point = text.codePointAt(i)!;
    // `codePointAt` joins complete pairs, so only a lone surrogate gets here.
    if (point >= 0xd800 && point < 0xe000) throw new Error('Malformed string');
    if (point < 0x80) {
      bytes[at++] = point;
      continue;
    }
    const more = point < 0x800 ? 1 : point < 0x10000 ? 2 : 3;
    // For é, 0xE9, `more` is 1: the lead is 0xC0 | 3 = 0xC3, and 0xA9 follows.
    bytes[at++] = ((0xff00 >> (more + 1)) & 0xff) | (point >> (6 * more));
    for (let left = more - 1; left >= 0; left--) bytes[at++] = 0x80 | ((point >> (6 * left)) & 63);
    // The pair's second unit is already part of `point`.
    if (more === 3) i++;
  }
  return bytes.subarray(0, at);
}

/** Throws on invalid UTF-8; the platform's decoder would replace it silently. */
export function utf8Text(bytes: Uint8Array): string {
  const parts: string[] = [];
  let units: number[] = [];
  for (let i = 0; i < bytes.length; ) {
    const lead = bytes[i++]!;
    const more = lead < 0x80 ? 0 : lead < 0xc0 ? -1 : lead < 0xe0 ? 1 : lead < 0xf0 ? 2 : 3;
    if (more < 0) throw new Error(`Bad UTF-8 encoding 0x${lead.toString(16)}`);
    if (i + more > bytes.length) throw new Error('Unfinished UTF-8 octet sequence');
    let point = more ? lead & (0x3f >> more) : lead;
    for (let left = more; left > 0; left--) point = (point << 6) | (bytes[i++]! & 63);
    if (point > 0x10ffff) {
      throw new Error(`Character outside valid Unicode range: 0x${point.toString(16)}`);
    }
    if (point < 0x10000) units.push(point);
    else units.push(0xd7c0 + (point >> 10), 0xdc00 + (point & 0x3ff));
    // Emptied in pieces, since a call takes a limited number of arguments.
    if (units.length > 8000) {
      parts.push(String.fromCharCode(...units));
      units = [];
    }
  }
  return parts.join('') + String.fromCharCode(...units);
}
