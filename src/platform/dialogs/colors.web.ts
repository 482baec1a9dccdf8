/** Hue from 0 to 360, saturation and lightness from 0 to 100. */
export type Hsl = [hue: number, saturation: number, lightness: number];

export function toHsl(hex: string): Hsl {
  const [r = 0, g = 0, b = 0] = (hex.match(/[\da-f]{2}/gi) ?? []).map(
    (part) => Number.parseInt(part, 16) / 255,
  );
  const [most, least] = [Math.max(r, g, b), Math.min(r, g, b)];
  const [sum, spread] = [most + least, most - least];
  // A grey has no hue, and the divisions below would be by zero.
  if (!spread) return [0, 0, Math.round(sum * 50)];
  // Counts in sixths of the circle from the strongest channel. Cyan gives 2 + 1 = 3, so 180;
  // magenta gives -1, which adding 6 lifts to 5, so 300.
  const hue =
    most === r ? (g - b) / spread : most === g ? 2 + (b - r) / spread : 4 + (r - g) / spread;
  const saturation = spread / (1 - Math.abs(sum - 1));
  return [Math.round(((hue + 6) % 6) * 60), Math.round(saturation * 100), Math.round(sum * 50)];
}

export function toHex([hue, saturation, lightness]: Hsl): string {
  const light = lightness / 100;
  const reach = (saturation / 100) * Math.min(light, 1 - light);
  // One channel, its shift being 0 for red, 8 for green and 4 for blue. Cyan at full saturation
  // has places 6, 2 and 10, giving 0, 1 and 1.
  const part = (shift: number) => {
    const place = (shift + hue / 30) % 12;
    const value = light - reach * Math.max(-1, Math.min(place - 3, 9 - place, 1));
    return Math.round(value * 255)
      .toString(16)
      .padStart(2, '0');
  };
  return `#${part(0)}${part(8)}${part(4)}`.toUpperCase();
}
