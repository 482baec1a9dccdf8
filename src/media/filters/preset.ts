import { colorlevels } from './colorlevels';

/** Reads "key=value" pairs joined by ":". */
const optionsOf = (filter: string): Map<string, string> =>
  new Map(
    filter
      .slice('eq='.length)
      .split(':')
      .map((pair) => pair.split('='))
      .filter((pair): pair is [string, string] => !!pair[0] && !!pair[1]),
  );

/** What an "eq" filter does, in filters that every build of FFmpeg has. */
function withoutEq(filter: string): string[] {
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

/** A colour preset as every build of FFmpeg can run it. Presets have one strength only. */
export function buildPresetFilterCommand(
  filter: string | null | undefined,
  _intensity = 100,
): string | null {
  if (!filter) return null;
  if (!filter.includes('eq=')) return filter;
  return filter
    .split(',')
    .flatMap((part) => (part.startsWith('eq=') ? withoutEq(part) : [part]))
    .join(',');
}
