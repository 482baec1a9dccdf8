const fontFile = '/system/fonts/NotoSansCJK-Regular.ttc';

/** "0xRRGGBB" of "#RRGGBB". */
export const hexColor = (color: string): string => `0x${color.replace('#', '')}`;

/**
 * FFmpeg draws on video by the colour matrix of SD video, which shifts all colours but the greys.
 * So a filter that draws another works in RGB, and `ownColors` leads back from there.
 */
export const inTrueColors = (filter: string, ...colors: string[]): string =>
  colors.every((color) => /^#?(..)\1\1$/i.test(color)) ? filter : `format=rgb24,${filter}`;

/** Percent as the fraction that follows a colour. */
export const alphaOf = (opacity: number): string => (opacity / 100).toFixed(2);

/**
 * A text as the value of a drawtext option. It is read three times, by the filter, by its options and
 * by the graph; whatever was typed is drawn as typed and ends none of them.
 */
export function quoteDrawtext(text: string): string {
  const forFilter = text.replace(/[\\%]/g, '\\$&');
  const forOptions = forFilter.replace(/[\\':\s]/g, '\\$&');
  return `'${forOptions.replaceAll("'", "'\\''")}'`;
}

/** One drawtext; `options` follow the text and the font in their order. */
export const drawtext = (text: string, options: Record<string, string | number>): string =>
  [
    `drawtext=text=${quoteDrawtext(text)}`,
    `fontfile=${fontFile}`,
    ...Object.entries(options).map(([name, value]) => `${name}=${value}`),
  ].join(':');
