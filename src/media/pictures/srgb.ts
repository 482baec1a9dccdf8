import type { IccProfile } from './icc';

/** From the XYZ of a profile to the light of sRGB. */
const XYZ_TO_SRGB = [
  [3.1341359, -1.6173863, -0.4906619],
  [-0.9787955, 1.9162543, 0.0334427],
  [0.0719554, -0.2289768, 1.405386],
];

const srgbCurve = (value: number): number =>
  value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;

/** So many straight pieces keep every colour within a level or two. */
const PIECES = 32;

/** Profiles hold formulas and tables: in pieces, one expression serves for all. */
function expressionOf(curve: (value: number) => number): string {
  const heights = Array.from({ length: PIECES + 1 }, (_, end) => curve(end / PIECES));
  const rises = heights.slice(1).map((height, piece) => {
    const rise = (height - heights[piece]!).toFixed(5);
    return `${rise}*clip(ld(0)-${piece},0,1)`;
  });
  return `st(0,${PIECES}*val/maxval);maxval*(${[heights[0]!.toFixed(5), ...rises].join('+')})`;
}

/** Back from light. The mixer takes no factor above 2, so it gets half of each, which this makes up for. */
const ENCODED =
  'maxval*if(lt(val/maxval,0.0015654),25.84*val/maxval,1.055*pow(min(1,2*val/maxval),1/2.4)-0.055)';

const lookUp = (expressions: string[]): string =>
  `lutrgb=${expressions.map((expression, index) => `${'rgb'[index]}='${expression}'`).join(':')}`;

const isNear = (one: number, other: number): boolean => Math.abs(one - other) < 0.003;

const isOne = (row: number, column: number): number => Number(row === column);

/** Filters that bring a picture's colours to sRGB; none where they are that already, or nobody can tell. */
export function srgbFilters({ space, curves, primaries }: IccProfile): string[] {
  if (curves.length < 3 || (space === 'RGB' && primaries.length < 3)) return [];
  const matrix = XYZ_TO_SRGB.map((row, to) =>
    curves.map((_, from) =>
      space === 'RGB'
        ? row.reduce((sum, factor, axis) => sum + factor * primaries[from]![axis]!, 0)
        : isOne(to, from),
    ),
  );
  const hasSrgbPrimaries = matrix.every((row, to) =>
    row.every((factor, from) => isNear(factor, isOne(to, from))),
  );
  const hasSrgbCurves = curves.every((curve) =>
    [0.05, 0.2, 0.5, 0.8].every((value) => isNear(curve(value), srgbCurve(value))),
  );
  if (hasSrgbPrimaries && hasSrgbCurves) return [];
  const factors = matrix.flatMap((row, to) =>
    row.map((factor, from) => `${'rgb'[to]}${'rgb'[from]}=${(factor / 2).toFixed(6)}`),
  );
  return [
    // Eight bits are too few for the dark colours' light.
    'format=gbrp16|gbrap16',
    lookUp(curves.map(expressionOf)),
    `colorchannelmixer=${factors.join(':')}`,
    lookUp([ENCODED, ENCODED, ENCODED]),
    'format=rgb24|rgba',
  ];
}
