/*
 * Draws the pictures at the top of the dialogs, one SVG text per name. The entries of `dialogs`
 * put a main thing together, often with a mark on it, and hand it to `banner`, which adds the
 * light, the shadow, the side things and the stars. Later parts are painted over earlier ones, so
 * the order of the pieces decides what covers what. An entry gives just what differs from the
 * defaults of `banner`.
 */
import { box, disc, glow, line, lines, shade, sparkle, wave } from './shapes';
import { at, blue, type Drawings, green, orange, sky, svg, white } from './svg';
import {
  badge,
  bin,
  bubble,
  chain,
  clock,
  cloud,
  film,
  microphone,
  page,
  phone,
  photo,
  sign,
  sound,
  video,
} from './things';
import { letters } from './words';

/**
 * Smaller and paler than the main thing, so that it stays in the background.
 */
const company = (thing: string) => at(0, 0, thing, { size: 0.6, opacity: 0.4 });
/**
 * The side thing used where a scene names none.
 */
const note = company(`${box(64, 50, 10, sky)}${at(-20, -9, lines([40, 26], 17, 6, white))}`);

interface Scene {
  /** What stands half transparent at its sides. */
  left?: string;
  /**
   * Independent of `left`: a scene that sets one side keeps the note on the other.
   */
  right?: string;
  /**
   * Colour of the two small discs at the upper left and the right; the stars stay blue.
   */
  accent?: string;
  /**
   * The width is fixed at 277. A taller picture gives more room above and below, as positions are
   * counted from the middle.
   */
  height?: number;
  size?: number;
}

/** The top of a dialog: a thing in the light, its company beside it, small stars around. */
export function banner(
  thing: string,
  { left = note, right = note, accent = '#FFC53D', height = 96, size = 1.1 }: Scene = {},
) {
  // 48 for the usual height and 57 for 114. The shadow is painted before the main thing, so the
  // thing stands on it.
  const middle = height / 2;
  return svg(
    277,
    height,
    at(138.5, middle, glow(236, height)),
    at(72, middle + 3, left, { turn: -10 }),
    at(205, middle + 3, right, { turn: 10 }),
    at(138.5, middle + 38, shade(96)),
    at(138.5, middle - 1, thing, { size }),
    at(38, middle - 22, sparkle(13, blue, 'fill-opacity=".35"')),
    at(238, middle - 26, sparkle(16, blue, 'fill-opacity=".45"')),
    at(62, middle - 35, disc(2.6, accent)),
    at(249, middle + 14, disc(3.2, accent, 'fill-opacity=".8"')),
    at(28, middle + 16, disc(2.4, blue, 'fill-opacity=".3"')),
  );
}

/**
 * `x` and `y` count from the centre of the thing, before `banner` enlarges both: with size 1.2 a
 * mark at (24, 22) ends up at (28.8, 26.4).
 */
export const marked = (thing: string, mark: string, x = 29, y = 20) => thing + at(x, y, mark);

/**
 * Sits further out than the default of `marked`, for the pictures of saved sound and film.
 */
const saved = (thing: string) => marked(thing, badge('check', green), 34, 22);

/**
 * The format stands on a white pill at the upper left, across from the tick at the lower right.
 * The baseline of 4.2 centres the letters on the pill.
 */
const savedAs = (format: string, thing: string) =>
  saved(thing) +
  at(
    -30,
    -27,
    box(36, 17, 8.5, white) + letters(format, 11.5, { y: 4.2, color: blue, weight: 900 }),
  );

/**
 * The clip lies on the upper edge of the board, half of it sticking out, so it has to come after
 * the board.
 */
const clipboard =
  box(56, 66, 10, sky) +
  at(0, -33, box(26, 11, 5, '#9CCBFF')) +
  at(0, 3, chain(white, 6), { size: 0.85 });

const questionMark =
  line('M-7-6a7.6 7.6 0 1 1 10.6 7C.9 4.2 0 5.4 0 8', white, 5) + at(0, 16, disc(3.2, white));

/**
 * Shared by the sides of several dialogs about sound or time.
 */
const tune = wave([10, 24, 14, 34, 20, 8], 9, 5.5, blue);

/**
 * The keys are the names of the pictures, so renaming one renames its picture. Entries with a
 * height of 114 are mostly also enlarged, to fill the added room.
 */
export const dialogs: Drawings = {
  info: banner(bubble(sky, line('M0-10V4M0 12.5v.1', white, 6))),
  question: banner(bubble(sky, at(0, -2, questionMark, { size: 0.78 })), { accent: '#FF8A3D' }),
  remove: banner(bin(), { accent: '#FF5621', left: company(page()), right: company(photo()) }),
  report: banner(
    marked(
      page(sky, at(0, 5, chain(white, 5.5), { size: 0.75 })),
      badge('exclamation', orange),
      24,
      22,
    ),
    { accent: '#FF8A3D' },
  ),
  text: banner(page()),
  time: banner(clock(), { left: company(tune), right: company(tune) }),
  letter: banner(box(66, 60, 12, sky) + letters('ǎo', 32, { y: 10, color: white, weight: 900 })),
  prompt: banner(phone(at(-12, -16, lines([24, 24, 16, 24, 24, 12], 8.5, 3.4, '#9CCBFF'))), {
    height: 114,
    size: 1.2,
    left: company(microphone()),
    right: company(video()),
  }),
  download: banner(phone(badge('down', sky, 12)), {
    size: 1.05,
    left: company(video()),
    right: company(photo()),
  }),
  dubbing_template: banner(
    marked(page(sky, at(0, 5, wave([8, 20, 12, 26, 10], 7, 4))), badge('check', green), 24, 22),
    { height: 114, size: 1.2, left: company(tune), right: company(microphone()) },
  ),
  dubbing_clone_success: banner(marked(microphone(), badge('check', green), 22, 18), {
    height: 114,
    size: 1.25,
    accent: '#7C6BFF',
    left: company(tune),
    right: company(tune),
  }),
  clipboard_link: banner(clipboard, { left: company(video()), right: company(photo()) }),
  baidu_pan: banner(cloud() + at(0, 6, sign('down', 22, white, 2.4)), {
    size: 1.2,
    left: company(video()),
    right: company(photo()),
  }),
  md5: banner(
    marked(
      page(sky, letters('MD5', 15, { y: 6, color: white, weight: 900 })),
      badge('check', green),
      24,
      25,
    ),
    { height: 114, size: 1.2 },
  ),
  audio: banner(saved(sound()), { height: 114, accent: '#0FCA7B' }),
  mp3: banner(savedAs('MP3', sound()), { height: 114, accent: '#0FCA7B' }),
  mp4: banner(savedAs('MP4', film()), { height: 114, accent: '#0FCA7B' }),
};
