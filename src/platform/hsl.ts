/** Hue in degrees, saturation and lightness in percent. */
export interface Hsl {
  h: number;
  s: number;
  l: number;
}

/** Not rounded, so that `hslToHex` returns the same colour. An invalid text becomes black. */
export function hexToHsl(hex: string): Hsl {
  const digits = /^#?([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(hex)?.slice(1) ?? [];
  const [r = 0, g = 0, b = 0] = digits.map((pair) => Number.parseInt(pair, 16) / 255);
  const max = Math.max(r, g, b);
  const min = Math.min(r, g, b);
  const l = (max + min) / 2;
  const d = max - min;
  if (!d) return { h: 0, s: 0, l: l * 100 };

  const s = d / (l > 0.5 ? 2 - max - min : max + min);
  let sector = (r - g) / d + 4;
  if (max === r) sector = (g - b) / d + (g < b ? 6 : 0);
  else if (max === g) sector = (b - r) / d + 2;
  return { h: sector * 60, s: s * 100, l: l * 100 };
}

/** Returns "#RRGGBB" in upper case. */
export function hslToHex({ h, s, l }: Hsl): string {
  const c = (1 - Math.abs(2 * (l / 100) - 1)) * (s / 100);
  const x = c * (1 - Math.abs(((h / 60) % 2) - 1));
  const m = l / 100 - c / 2;
  const sectors = [
    [c, x, 0],
    [x, c, 0],
    [0, c, x],
    [0, x, c],
    [x, 0, c],
    [c, 0, x],
  ];
  const channels = (sectors[Math.floor(h / 60) % 6] ?? [0, 0, 0]).map((v) =>
    Math.round((v + m) * 255),
  );
  return `#${channels.map((v) => v.toString(16).padStart(2, '0')).join('')}`.toUpperCase();
}
