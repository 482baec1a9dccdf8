/*
 * Returns SVG elements as text, for `at` to place and `svg` to wrap. Most shapes lie around 0, 0,
 * so that scaling and turning keep their middle; `ground` starts at the top left corner and
 * `lines` at the left end of its first line. `path` fills and `line` strokes, and the triangle,
 * sparkle, bars and text lines are built on these two. `shade` and `glow` only refer to gradients
 * by id, so they need to end up inside a picture made by `svg`.
 */
import { white } from './svg';

/** A rounded box around 0, 0. */
export const box = (width: number, height: number, radius: number, fill: string, more = '') =>
  `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"${more && ` ${more}`}/>`;

/**
 * `more` is raw attribute text; the space before it is added here, and an empty one adds nothing.
 */
export const disc = (radius: number, fill: string, more = '') =>
  `<circle r="${radius}" fill="${fill}"${more && ` ${more}`}/>`;

export const path = (d: string, fill: string, more = '') =>
  `<path d="${d}" fill="${fill}"${more && ` ${more}`}/>`;

/**
 * The round caps add half the width at both ends: a 54 long line of width 6 placed at x 14 covers
 * 11 to 71. They also turn a tiny step such as `v.1` into a dot.
 */
export const line = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${more && ` ${more}`}/>`;

/** The whole picture filled. */
export const ground = (width: number, height: number, fill: string, radius = 0) =>
  `<rect width="${width}" height="${height}"${radius ? ` rx="${radius}"` : ''} fill="${fill}"/>`;

/** The soft ground under a thing. */
export const shade = (width: number) =>
  `<ellipse rx="${width / 2}" ry="${width / 12}" fill="url(#shade)"/>`;

/**
 * With one argument the light is a circle: 124 gives a radius of 62.
 */
export const glow = (width: number, height = width) =>
  `<ellipse rx="${width / 2}" ry="${height / 2}" fill="url(#glow)"/>`;

/** A triangle as high as `size`, its weight in the middle. */
export const play = (size: number, fill = white) =>
  path(
    'M-7.5-8.5v17a2.5 2.5 0 0 0 3.8 2.1l13.5-8.5a2.5 2.5 0 0 0 0-4.2l-13.5-8.5a2.5 2.5 0 0 0-3.8 2.1z',
    fill,
    `transform="scale(${size / 22})"`,
  );

/**
 * The path is about 17 units across, hence the division: size 17 draws it unscaled. `more` must
 * not bring a transform of its own, since an element may carry that attribute only once.
 */
export const sparkle = (size: number, fill: string, more = '') =>
  path(
    'M-.6-8.1a.6.6 0 0 1 1.2 0c.8 4.6 2.9 6.7 7.5 7.5a.6.6 0 0 1 0 1.2c-4.6.8-6.7 2.9-7.5 7.5a.6.6 0 0 1-1.2 0c-.8-4.6-2.9-6.7-7.5-7.5a.6.6 0 0 1 0-1.2c4.6-.8 6.7-2.9 7.5-7.5z',
    fill,
    `transform="scale(${size / 17})"${more && ` ${more}`}`,
  );

/** Bars of sound side by side. */
export const wave = (heights: number[], step: number, width: number, color = white) =>
  line(
    heights
      .map((height, i) => `M${(i - (heights.length - 1) / 2) * step} ${-height / 2}v${height}`)
      .join(''),
    color,
    width,
  );

/** Lines of text, each as long as given, from the left. */
export const lines = (lengths: number[], step: number, width: number, color: string) =>
  line(lengths.map((length, i) => `M0 ${i * step}h${length}`).join(''), color, width);
