import { blue, grey, ink, svg } from './svg';

const font = 'font-family="Noto Sans CJK SC"';

interface Look {
  x?: number;
  y?: number;
  color?: string;
  weight?: 500 | 900;
  anchor?: 'start' | 'middle' | 'end';
  more?: string;
}

export const letters = (
  text: string,
  size: number,
  { x = 0, y = 0, color = ink, weight = 500, anchor = 'middle', more = '' }: Look = {},
) =>
  `<text x="${x}" y="${y}" ${font} font-weight="${weight}" font-size="${size}" text-anchor="${anchor}" fill="${color}"${more && ` ${more}`}>${text}</text>`;

/** How wide a text gets: Chinese letters are square, the others about half as wide. */
export const widthOf = (text: string, size: number): number =>
  [...text].reduce(
    (sum, letter) => sum + (letter > '\u2E7F' ? 1 : letter === ' ' ? 0.22 : 0.6),
    0,
  ) * size;

/** Bold words over a blue stroke that fades to the right. */
export function title(text: string, { x = 2, baseline = 24, size = 22 } = {}) {
  const height = size * 0.36;
  return `<rect x="${x}" y="${baseline - height / 2}" width="${widthOf(text, size)}" height="${height}" rx="${height / 2}" fill="url(#mark)"/>${letters(text, size, { x, y: baseline, weight: 900, anchor: 'start' })}`;
}

/** Bold words in the middle of their picture. */
export const headline = (text: string, width: number, height: number, size = 22) =>
  svg(
    width,
    height,
    title(text, {
      x: (width - widthOf(text, size)) / 2,
      baseline: height / 2 + Math.round(size * 0.76) / 2,
      size,
    }),
  );

/** A tab's words in the middle of its picture. */
export function tab(text: string, isOn: boolean, width: number, height: number) {
  const baseline = height / 2 + 6.5;
  if (!isOn) return letters(text, 16, { x: width / 2, y: baseline - 0.7, color: grey });
  return title(text, { x: (width - widthOf(text, 18)) / 2, baseline, size: 18 });
}

/** A short word on a pale blue pill, from the left at the middle. */
export function slogan(text: string, x: number, middle: number, size = 12, fill = '#EAF3FF') {
  const height = size * 1.75;
  const width = widthOf(text, size) + height * 0.9;
  return `<rect x="${x}" y="${middle - height / 2}" width="${width}" height="${height}" rx="${height / 2}" fill="${fill}"/>${letters(text, size, { x: x + width / 2, y: middle + size * 0.36, color: blue })}`;
}
