import { colorlevels } from './colorlevels';

/** Integers from -100 to 100; 0 means unchanged. */
export interface ColorAdjustments {
  brightness: number;
  contrast: number;
  saturation: number;
  sharpen: number;
  temperature: number;
  tint: number;
  vignette: number;
  highlights: number;
  shadows: number;
  grain: number;
  glow: number;
  fade: number;
  exposure: number;
}

/** Returns the filter for a value from -1 to 1; null if it has no effect in that direction. */
type Builder = (share: number) => string | null;

const positive =
  (build: (share: number) => string): Builder =>
  (share) =>
    share > 0 ? build(share) : null;

/**
 * Shifts shadows, midtones and highlights alike, because FFmpeg's shadows and midtones both end
 * below medium grey.
 */
function colorCast(shifts: Record<string, number>): string {
  const options = Object.entries(shifts).flatMap(([channel, shift]) =>
    ['s', 'm', 'h'].map((range) => `${channel}${range}=${shift.toFixed(3)}`),
  );
  return `colorbalance=${options.join(':')}`;
}

// In the order in which the filters are applied.
const builders: { [K in keyof ColorAdjustments]: Builder } = {
  brightness: (p) =>
    colorlevels(p > 0 ? { omin: Math.min(0.4, p / 2) } : { omax: Math.max(0.6, 1 + p / 2) }),
  contrast(p) {
    const squeeze = Math.min(0.2, Math.abs(p) * 0.15);
    return colorlevels(
      p > 0 ? { imin: squeeze, imax: 1 - squeeze } : { omin: squeeze, omax: 1 - squeeze },
    );
  },
  saturation: (p) => `hue=s=${Math.max(0, 1 + p).toFixed(2)}`,
  exposure: (p) =>
    colorlevels(p > 0 ? { omin: Math.min(0.3, p * 0.3) } : { omax: Math.max(0.7, 1 + p * 0.3) }),
  sharpen(p) {
    if (p < 0) return `gblur=sigma=${Math.max(0.35, -p * 4.4).toFixed(2)}`;
    const amount = (p * 1.5).toFixed(2);
    return `unsharp=5:5:${amount}:5:5:${amount}`;
  },
  temperature: (p) => colorCast({ r: p * 0.15, b: -p * 0.15 }),
  tint: (p) => colorCast({ g: p * 0.15, b: -p * 0.075 }),
  vignette: positive((p) => `vignette=a=${(Math.PI / (4 - p * 2)).toFixed(3)}:x0=w/2:y0=h/2`),
  highlights: (p) => colorlevels(p > 0 ? { imax: 1 - p * 0.15 } : { omax: 1 + p * 0.2 }),
  shadows: (p) => colorlevels(p > 0 ? { omin: p * 0.2 } : { imin: -p * 0.15 }),
  grain: positive((p) => `noise=alls=${Math.round(p * 25)}:allf=t`),
  glow: positive((p) => colorlevels({ omin: p * 0.1 })),
  fade: positive((p) => colorlevels({ omin: p * 0.15 })),
};

const filtersOf = (adjustments: Partial<ColorAdjustments>, table = builders): string[] =>
  Object.entries(table).flatMap(([name, build]) => {
    const value = adjustments[name as keyof ColorAdjustments];
    return (value && build(value / 100)) || [];
  });

/** Returns one filter chain for all adjustments; null if all are 0. */
export const buildManualAdjustmentFilter = (adjustments: ColorAdjustments): string | null =>
  filtersOf(adjustments).join(',') || null;

/** Weight of each channel in the brightness of a JPEG. */
const LUMA = Object.entries({ r: 0.299, g: 0.587, b: 0.114 });

/**
 * Changes the saturation like FFmpeg's "hue" filter, but in RGB: moves each channel away from the
 * pixel's grey.
 */
function saturateRgb(share: number): string {
  const weights = LUMA.flatMap(([to]) =>
    LUMA.map(([from, luma]) => {
      const weight = (from === to ? 1 + share : 0) - share * luma;
      return `${to}${from}=${weight.toFixed(3)}`;
    }),
  );
  return `colorchannelmixer=${weights.join(':')}`;
}

/**
 * The same adjustments for a photo in the YUV `format`. The two filters that need YUV are at the
 * ends, because each conversion to or from RGB costs FFmpeg another copy of the picture.
 */
export function buildPhotoAdjustmentFilter(
  { sharpen, grain, ...colors }: ColorAdjustments,
  format: string,
): string {
  const inRgb = filtersOf(colors, { ...builders, saturation: saturateRgb });
  return [
    ...filtersOf({ sharpen }),
    ...(inRgb.length ? ['format=rgb24', ...inRgb] : []),
    `format=${format}`,
    ...filtersOf({ grain }),
  ].join(',');
}
