/**
 * Message format between page and phone. Without bytes, it is JSON. Otherwise it is a binary frame:
 * the length of the JSON part, the JSON part, and the bytes in order.
 */
const mark = '\u0000bytes';
type Marked = { [mark]: number; n: number };
const isMarked = (value: unknown): value is Marked =>
  typeof value === 'object' && value !== null && mark in value;

export function pack(value: unknown): string | Uint8Array<ArrayBuffer> {
  const parts: Uint8Array[] = [];
  // `this[key]` is the value before toJSON, by which a Buffer would be converted to a list of
  // numbers.
  const text = JSON.stringify(value, function (this: Record<string, unknown>, key, given) {
    const raw = this[key];
    return raw instanceof Uint8Array ? { [mark]: parts.push(raw) - 1, n: raw.length } : given;
  });
  if (!parts.length) return text;
  const head = new TextEncoder().encode(text);
  const out = new Uint8Array(4 + head.length + parts.reduce((sum, part) => sum + part.length, 0));
  new DataView(out.buffer).setUint32(0, head.length);
  out.set(head, 4);
  let at = 4 + head.length;
  for (const part of parts) {
    out.set(part, at);
    at += part.length;
  }
  return out;
}

export function unpack(frame: string | Uint8Array): unknown {
  if (typeof frame === 'string') return JSON.parse(frame);
  const size = new DataView(frame.buffer, frame.byteOffset).getUint32(0);
  let at = 4 + size;
  return JSON.parse(new TextDecoder().decode(frame.subarray(4, at)), (_, value) => {
    if (!isMarked(value)) return value;
    at += value.n;
    return frame.slice(at - value.n, at);
  });
}
