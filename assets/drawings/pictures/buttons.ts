import { ground } from './shapes';
import { at, blue, pale, svg } from './svg';
import { computer, page, sign } from './things';
import { letters } from './words';

/** A pale button with a thing at the left; some screens set a mark on the thing's lower right corner. */
export const labelled = (thing: string, text: string, width = 97, height = 28) =>
  svg(
    width,
    height,
    ground(width, height, pale, height / 2),
    at(20, height / 2 - 0.5, thing, { size: 0.33 }),
    letters(text, 12, { x: width - 33, y: height / 2 + 4.3, color: blue, weight: 900 }),
  );

export const records = (text: string) => labelled(page(), text);

/** Leads to what the app can do on a computer. */
export const webButton = (text: string, width: number, height: number) =>
  svg(
    width,
    height,
    `<rect x="1" y="${height / 2 - 14}" width="${width - 2}" height="28" rx="14" fill="${pale}"/>`,
    at(19, height / 2 - 1, computer(), { size: 0.19 }),
    letters(text, 11.5, { x: 32, y: height / 2 + 4.2, color: blue, anchor: 'start' }),
    at(width - 14, height / 2, sign('right', 6.5, blue)),
  );
