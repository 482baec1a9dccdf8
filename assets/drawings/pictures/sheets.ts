import { ground } from './shapes';
import { at, svg, white } from './svg';
import { slogan, title } from './words';

/** The ground of a bottom sheet's top. */
export const sheet = (height: number, ...content: string[]) =>
  svg(
    375,
    height,
    ground(375, height, 'url(#dawn)'),
    `<circle cx="330" cy="10" r="96" fill="${white}" fill-opacity=".3"/>`,
    ...content,
  );

/** Words at the left, a thing at the right, clear of the close button. */
export const sheetTop = (
  height: number,
  [words, promise]: [string, string],
  thing: string,
  middle = height / 2,
) =>
  sheet(
    height,
    title(words, { x: 20, baseline: middle - 2, size: 23 }),
    slogan(promise, 18, middle + 20, 12, white),
    at(272, middle + 4, thing),
  );
