import type { IccProfile } from './icc';

/** Converts XYZ (as used by profiles) to linear sRGB. */
const XYZ_TO_SRGB = [
  [3.1341359, -1.6173863, -0.4906619],
  [-0.9787955, 1.9162543, 0.0334427],
  [0.0719554, -0.2289768, 1.405386],
];

const srgbCurve = (value: number): number =>
  value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;

/** Number of line segments that approximate a curve, to within one or two colour levels. */
const PIECES = 32;

/**
 * Approximates any curve by line segments, so that one FFmpeg expression covers both formulas and
 * tables.
 */
function expressionOf(curve: (value: number) => number): string {
  const heights = Array.from({ length: PIECES + 1 }, (_, end) => curve(end / PIECES));
  const rises = heights.slice(1).map((height, piece) => {
    const rise = (height - heights[piece]!).toFixed(5);
    return `${rise}*clip(ld(0)-${piece},0,1)`;
  });
  return `st(0,${PIECES}*val/maxval);maxval*(${[heights[0]!.toFixed(5), ...rises].join('+')})`;
}

/**
 * Encodes linear light as sRGB. The channel mixer only allows factors up to 2, so it gets halved
 * ones, and this doubles the result.
 */
const ENCODED =
  'maxval*if(lt(val/maxval,0.0015654),25.84*val/maxval,1.055*pow(min(1,2*val/maxval),1/2.4)-0.055)';

const lookUp = (expressions: string[]): string =>
  `lutrgb=${expressions.map((expression, index) => `${'rgb'[index]}='${expression}'`).join(':')}`;

const isNear = (one: number, other: number): boolean => Math.abs(one - other) < 0.003;

const isOne = (row: number, column: number): number => Number(row === column);

/**
 * Filters that convert a picture to sRGB; empty if it is sRGB already, or the profile is not
 * understood.
 */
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
    // Linear light needs more than eight bits for dark colours.
    'format=gbrp16|gbrap16',
    lookUp(curves.map(expressionOf)),
    `colorchannelmixer=${factors.join(':')}`,
    lookUp([ENCODED, ENCODED, ENCODED]),
    'format=rgb24|rgba',
  ];
}
