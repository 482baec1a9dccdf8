const fontFile = '/system/fonts/NotoSansCJK-Regular.ttc';

/** Converts "#RRGGBB" to "0xRRGGBB". */
export const hexColor = (color: string): string => `0x${color.replace('#', '')}`;

/**
 * FFmpeg draws on YUV video with the colour matrix of SD, which changes all colours but greys. So
 * drawing filters with a colour work in RGB; `ownColors` converts back.
 */
export const inTrueColors = (filter: string, ...colors: string[]): string =>
  colors.every((color) => /^#?(..)\1\1$/i.test(color)) ? filter : `format=rgb24,${filter}`;

/** Converts percent to the fraction that FFmpeg expects after a colour. */
export const alphaOf = (opacity: number): string => (opacity / 100).toFixed(2);

/**
 * Quotes a text for a drawtext option. It is parsed three times (filter, options, graph), and all
 * its characters have to be drawn as typed.
 */
export function quoteDrawtext(text: string): string {
  const forFilter = text.replace(/[\\%]/g, '\\$&');
  const forOptions = forFilter.replace(/[\\':\s]/g, '\\$&');
  return `'${forOptions.replaceAll("'", "'\\''")}'`;
}

/**
 * Options that draw the lines of a text one font size apart, as the preview does. `linePitch` comes
 * from `linePitchOf`.
 */
export const sized = (fontsize: number, linePitch = 1) => ({
  fontsize,
  line_spacing: Math.round(fontsize * (1 - linePitch)),
});

/** Builds a drawtext filter; `options` follow the text and the font. */
export const drawtext = (text: string, options: Record<string, string | number>): string =>
  [
    `drawtext=text=${quoteDrawtext(text)}`,
    `fontfile=${fontFile}`,
    ...Object.entries(options).map(([name, value]) => `${name}=${value}`),
  ].join(':');
