// What the server's drawings are put together from.

type Values = Record<string, string | undefined>;

export interface Drawing {
  width: number;
  height: number;
  draw(values: Values): string;
}

export const blue = '#2388FF';
export const ink = '#1E2A3B';
export const dim = '#7A8699';

export const label = (text: string, x: number, y: number, size: number, fill = ink, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${more}>${text}</text>`;
export const centred = 'text-anchor="middle"';
export const bold = 'font-weight="600"';
export const title = (text: string, x: number, y: number, size: number, fill = '#fff') =>
  label(text, x, y, size, fill, `${centred} ${bold}`);

export const box = (width: number, height: number, radius: number, fill: string, more = '') =>
  `<rect width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`;

export const pairs: [string, string][] = [
  ['#5AA9FF', '#2F6BFF'],
  ['#FFB25E', '#FF7A3D'],
  ['#FF8FA3', '#F0546C'],
  ['#62D6B5', '#17A589'],
  ['#A99BFF', '#6E5BEF'],
  ['#6FD3F2', '#2196D6'],
  ['#FFCF5C', '#F5A623'],
];

/** Two colours for a text, always the same ones. */
export const tones = (text = '') =>
  pairs[[...text].reduce((sum, letter) => sum + letter.codePointAt(0)!, 0) % pairs.length]!;

export const shade = ([from, to]: [string, string], id = 'shade') =>
  `<defs><linearGradient id="${id}" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`;

export const shadedBox = (
  colours: [string, string],
  width: number,
  height: number,
  radius: number,
  more = '',
) => shade(colours) + box(width, height, radius, 'url(#shade)', more);

/** Keeps ornaments inside the round corners of their ground. */
export const within = (width: number, height: number, radius: number, content: string) =>
  `<clipPath id="ground">${box(width, height, radius, '#000')}</clipPath><g clip-path="url(#ground)">${content}</g>`;
