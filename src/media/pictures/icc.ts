// Parses the tags of an ICC profile.

import { placeOf } from '../placeOf';

type Curve = (value: number) => number;

export interface IccProfile {
  /** "RGB", "GRAY", "CMYK", … */
  space: string;
  /**
   * Functions from a stored value to linear light, both from 0 to 1, for red, green and blue. Empty
   * if the profile uses a lookup table instead.
   */
  curves: Curve[];
  /** XYZ values of the red, green and blue primaries; empty for grey. */
  primaries: number[][];
}

/** Offset of the signature "acsp" in a profile. */
const SIGNATURE_PLACE = 36;
const TAGS_PLACE = 128;

const nameAt = (view: DataView, at: number): string =>
  String.fromCharCode(...[0, 1, 2, 3].map((index) => view.getUint8(at + index)));

const fractionsAt = (view: DataView, at: number, count: number): number[] =>
  Array.from({ length: count }, (_, index) => view.getInt32(at + 4 * index) / 0x10000);

/** Number of parameters, by type of formula. */
const PARAMETERS = [1, 3, 4, 5, 7];

function formulaAt(view: DataView, at: number): Curve {
  const kind = view.getUint16(at + 8);
  const [gamma = 1, a = 1, b = 0, c = 0, start = 0, above = 0, below = 0] = fractionsAt(
    view,
    at + 12,
    PARAMETERS[kind] ?? 0,
  );
  if (kind < 3) return (value) => Math.max(0, a * value + b) ** gamma + c;
  return (value) => (value < start ? c * value + below : (a * value + b) ** gamma + above);
}

function curveAt(view: DataView, at: number): Curve {
  if (nameAt(view, at) === 'para') return formulaAt(view, at);
  const count = view.getUint32(at + 8);
  const entry = (index: number) => view.getUint16(at + 12 + 2 * index);
  if (count < 2) return (value) => value ** (count ? entry(0) / 0x100 : 1);
  return (value) => {
    const place = value * (count - 1);
    const index = Math.min(count - 2, Math.floor(place));
    return (entry(index) + (entry(index + 1) - entry(index)) * (place - index)) / 0xffff;
  };
}

function parse(view: DataView): IccProfile {
  const tags = new Map<string, number>();
  for (let index = 0; index < view.getUint32(TAGS_PLACE); index++) {
    const at = TAGS_PLACE + 4 + 12 * index;
    tags.set(nameAt(view, at), view.getUint32(at + 4));
  }
  const find = (names: string[]) => names.flatMap((name) => tags.get(name) ?? []);
  const space = nameAt(view, 16).trim();
  const curves = find(space === 'GRAY' ? ['kTRC', 'kTRC', 'kTRC'] : ['rTRC', 'gTRC', 'bTRC']);
  return {
    space,
    curves: curves.map((at) => curveAt(view, at)),
    primaries: find(['rXYZ', 'gXYZ', 'bXYZ']).map((at) => fractionsAt(view, at + 8, 3)),
  };
}

/** Finds and parses an uncompressed ICC profile within a picture's bytes. */
export function findIccProfile(bytes: Uint8Array): IccProfile | undefined {
  const start = placeOf('acsp', bytes) - SIGNATURE_PLACE;
  if (start < 0) return undefined;
  return parse(new DataView(bytes.buffer, bytes.byteOffset + start, bytes.byteLength - start));
}
