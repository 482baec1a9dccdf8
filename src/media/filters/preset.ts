import { colorlevels } from './colorlevels';

/** Parses "key=value" pairs separated by ":". */
const optionsOf = (filter: string): Map<string, string> =>
  new Map(
    filter
      .slice('eq='.length)
      .split(':')
      .map((pair) => pair.split('='))
      .filter((pair): pair is [string, string] => !!pair[0] && !!pair[1]),
  );

/** Replaces an "eq" filter by filters that every build of FFmpeg has. */
function rewriteEqFilter(filter: string): string[] {
  const options = optionsOf(filter);
  const amount = (key: string, neutral: number) => Number(options.get(key) ?? neutral);
  const saturation = amount('saturation', 1);
  const brightness = amount('brightness', 0);
  const contrast = amount('contrast', 1);
  const squeeze = Math.min(0.2, Math.abs(contrast - 1) * 0.15);
  return [
    ...(saturation === 1 ? [] : [`hue=s=${saturation.toFixed(2)}`]),
    ...(brightness > 0 ? [colorlevels({ omin: Math.min(0.3, brightness) })] : []),
    ...(brightness < 0 ? [colorlevels({ omax: Math.max(0.7, 1 + brightness) })] : []),
    ...(contrast > 1 ? [colorlevels({ imin: squeeze, imax: 1 - squeeze })] : []),
    ...(contrast < 1 ? [colorlevels({ omin: squeeze, omax: 1 - squeeze })] : []),
  ];
}

/**
 * Blends the filtered picture with the original; `intensity` is in percent. Both must have the same
 * planar format, and the second one of the default is for pictures with transparency.
 */
export function blendWithOriginal(
  chain: string | null | undefined,
  intensity = 100,
  mixFormat = 'gbrp|gbrap',
): string | null {
  if (!chain || intensity <= 0) return null;
  if (intensity >= 100) return chain;
  const planar = `format=${mixFormat}`;
  return [
    'split[plain][toned]',
    `[toned]${chain},${planar}[over]`,
    `[plain]${planar}[under]`,
    `[over][under]blend=all_mode=normal:all_opacity=${intensity / 100}`,
  ].join(';');
}

/** Filters of a colour preset, for any build of FFmpeg; null if it changes nothing. */
export function buildPresetFilterCommand(
  filter: string | null | undefined,
  intensity = 100,
  mixFormat?: string,
): string | null {
  const chain = filter
    ?.split(',')
    .flatMap((part) => (part.startsWith('eq=') ? rewriteEqFilter(part) : [part]))
    .join(',');
  return blendWithOriginal(chain, intensity, mixFormat);
}
