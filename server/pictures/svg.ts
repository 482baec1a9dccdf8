// Building blocks for the server's pictures.

type Values = Record<string, string | undefined>;

/**
 * A picture of fixed size. `draw` returns markup without a root svg element.
 */
export interface Drawing {
  width: number;
  height: number;
  draw(values: Values): string;
}

/**
 * Without x and y in `more`, the box starts at the origin.
 */
export const box = (width: number, height: number, radius: number, fill: string, more = '') =>
  `<rect width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`;

/**
 * The gradient runs from the top left to the bottom right. Two colour pairs in one picture need
 * different ids, or both fills would refer to the same gradient.
 */
export const shade = ([from, to]: [string, string], id = 'shade') =>
  `<defs><linearGradient id="${id}" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`;

export const shadedBox = (
  colours: [string, string],
  width: number,
  height: number,
  radius: number,
  more = '',
) => shade(colours) + box(width, height, radius, 'url(#shade)', more);

/** Clips decorations to a box with rounded corners. */
export const within = (width: number, height: number, radius: number, content: string) =>
  `<clipPath id="ground">${box(width, height, radius, '#000')}</clipPath><g clip-path="url(#ground)">${content}</g>`;

export const glow = (x: number, y: number, radius: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" opacity=".16"/>`;
