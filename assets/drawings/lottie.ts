// Building blocks of the animations; only what the light SVG player draws: shapes, transforms, trimmed lines and opacity.
import { writeFileSync } from 'node:fs';

export const width = 277;
const height = 114;
const rate = 30;
export const middle = height / 2;

export const blue = [0.137, 0.533, 1, 1];
export const sky = [0.42, 0.714, 1, 1];
export const white = [1, 1, 1, 1];

type Value = number | number[];
type Property = { a: 0 | 1; k: unknown };
type Part = Record<string, unknown>;

const still = (k: Value): Property => ({ a: 0, k });
const prop = (value: Value | Property): Property =>
  typeof value === 'object' && 'a' in value ? value : still(value as Value);

/** Follows `value` over one round of the loop; `at` runs from 0 to 1, and both ends must agree. */
export function moving(frames: number, value: (at: number) => Value): Property {
  const steps = frames / 3;
  const k = Array.from({ length: steps + 1 }, (_, step) => ({
    t: step * 3,
    s: [value(step / steps)].flat().map((number) => Math.round(number * 100) / 100),
    i: { x: [0.833], y: [0.833] },
    o: { x: [0.167], y: [0.167] },
  }));
  return { a: 1, k };
}

export const turn = (at: number) => at - Math.floor(at);
/** 0 at the ends of a round, 1 in its middle. */
export const swell = (at: number) => (1 - Math.cos(2 * Math.PI * at)) / 2;
/** How much shows of a thing that jumps back at the end of its way: nothing just before and after. */
export const passing = (at: number) => Math.max(0, 1.4 * Math.sin(Math.PI * at) - 0.4);
/** Runs from 0 to 1, slow at both ends. */
export const ease = (at: number) => (1 - Math.cos(Math.PI * Math.min(1, Math.max(0, at)))) / 2;

export const box = (size: Value | Property, r: number): Part => ({
  ty: 'rc',
  d: 1,
  p: still([0, 0]),
  s: prop(size),
  r: still(r),
});
export const disc = (size: number): Part => ({
  ty: 'el',
  d: 1,
  p: still([0, 0]),
  s: still([size, size]),
});
export const path = (v: number[][], c: boolean, i = v.map(() => [0, 0]), o = i): Part => ({
  ty: 'sh',
  ks: { a: 0, k: { c, v, i, o } },
});
export const fill = (color: number[], opacity: Value | Property = 100): Part => ({
  ty: 'fl',
  c: still(color),
  o: prop(opacity),
  r: 1,
});
export const stroke = (color: number[], w: number, opacity: Value | Property = 100): Part => ({
  ty: 'st',
  c: still(color),
  o: prop(opacity),
  w: still(w),
  lc: 2,
  lj: 2,
});
export const trim = (from: number, to: number | Property): Part => ({
  ty: 'tm',
  s: prop(from),
  e: prop(to),
  o: still(0),
  m: 1,
});

interface Place {
  scale?: Value | Property;
  opacity?: Value | Property;
  rotation?: Value | Property;
}
export const group = (
  position: Value | Property,
  it: Part[],
  { scale = [100, 100], opacity = 100, rotation = 0 }: Place = {},
): Part => ({
  ty: 'gr',
  it: [
    ...it,
    {
      ty: 'tr',
      p: prop(position),
      a: still([0, 0]),
      s: prop(scale),
      r: prop(rotation),
      o: prop(opacity),
      sk: still(0),
      sa: still(0),
    },
  ],
});

/** The first shape lies on top. */
export function write(name: string, frames: number, shapes: Part[]): void {
  const ks = {
    o: still(100),
    r: still(0),
    p: still([0, 0]),
    a: still([0, 0]),
    s: still([100, 100]),
  };
  const layer = {
    ddd: 0,
    ind: 1,
    ty: 4,
    nm: name,
    sr: 1,
    ks,
    ao: 0,
    shapes,
    ip: 0,
    op: frames,
    st: 0,
    bm: 0,
  };
  const animation = {
    v: '5.7.0',
    fr: rate,
    ip: 0,
    op: frames,
    w: width,
    h: height,
    nm: name,
    ddd: 0,
    assets: [],
    layers: [layer],
  };
  writeFileSync(`assets/animations/${name}.json`, `${JSON.stringify(animation)}\n`);
}
