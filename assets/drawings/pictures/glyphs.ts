// Line drawings on the 24-point grid of the icons, for the tools.
import { line, path } from './shapes';
import { at, ink, svg } from './svg';

/**
 * Both fields hold path data: solid is filled and strokes is drawn as a line, in the same colour.
 * Either may be left out, and strokesOf then adds nothing for it. With both, the line lies over
 * the fill.
 */
export interface Glyph {
  strokes?: string;
  solid?: string;
}

/**
 * Starts at the leftmost point, goes half way round to the right and comes back with a second
 * half. Two arcs are needed because SVG draws nothing for an arc that ends where it begins.
 * ring(12, 12, 8.7) starts near 3.3, moves 17.4 to the right and then 17.4 back. The leading
 * absolute M and the closing z let the text be joined to other path data.
 */
export const ring = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;

/**
 * x and y are the upper left corner, not the middle. The outline runs clockwise from the end of
 * that corner's rounding. Width and height must each be at least twice the radius, or the straight
 * parts turn negative and the outline folds over itself. A caller that makes a small frame
 * therefore has to pass a smaller radius than the default.
 */
export const frame = (x: number, y: number, width: number, height: number, radius = 2.2) => {
  // The end of the arc is relative to where the pen stands, so the signs alone choose the corner:
  // both positive is the upper right one, both negative the lower left one.
  const arc = (toX: number, toY: number) => `a${radius} ${radius} 0 0 1 ${toX} ${toY}`;
  // The straight part that remains between two roundings. For a width of 17.4 and a radius of 3.2
  // it is 11, and for a height of 15 the part down is 8.6.
  const across = width - 2 * radius;
  const down = height - 2 * radius;
  return `M${x + radius} ${y}h${across}${arc(radius, radius)}v${down}${arc(-radius, radius)}h${-across}${arc(-radius, -radius)}v${-down}${arc(radius, -radius)}z`;
};

/**
 * Gives bare markup without an svg element, so that a glyph can be placed inside a bigger drawing.
 * The fill comes first because later markup paints over earlier, which keeps the line whole. The
 * width is measured on the 24-point grid and shrinks or grows with any scaling around it.
 */
export const strokesOf = ({ strokes, solid }: Glyph, color: string, width = 1.7) =>
  `${solid ? path(solid, color) : ''}${strokes ? line(strokes, color, width) : ''}`;

/**
 * Makes a whole picture of one glyph. An omitted width reaches strokesOf as undefined, so the
 * default of 1.7 there still applies.
 */
export const icon = (glyph: Glyph, color = ink, size = 24, width?: number) => {
  const content = strokesOf(glyph, color, width);
  // At 24 the grid already fits and needs no wrapper. Any other size scales the glyph from its
  // origin: 48 gives a factor of 2, which doubles the thickness of the line as well.
  return svg(size, size, size === 24 ? content : at(0, 0, content, { size: size / 24 }));
};

const drop = 'M12 3.3c3.6 3.7 6.3 6.8 6.3 10.5a6.3 6.3 0 0 1-12.6 0c0-3.7 2.7-6.8 6.3-10.5z';
/**
 * Its middle is 12, 12, since 3.3 + 8.7 and 4.5 + 7.5 both give 12. The vignette glyph relies on
 * that for the ring inside it, so moving the card means moving the ring.
 */
const card = frame(3.3, 4.5, 17.4, 15, 3.2);
/**
 * A closed outline that two glyphs extend with marks of their own. Those marks begin with an
 * absolute M, so they do not depend on where this path ends.
 */
const folder =
  'M3.5 7.2v9.9a2.9 2.9 0 0 0 2.9 2.9h11.2a2.9 2.9 0 0 0 2.9-2.9V10a2.9 2.9 0 0 0-2.9-2.9h-4.4a2 2 0 0 1-1.5-.7l-1-1.2a2 2 0 0 0-1.5-.7H6.2a2.7 2.7 0 0 0-2.7 2.7z';
/**
 * Four separate open pieces, each with its own M, which leave the sides free. The rectangle glyph
 * puts short dashes into those gaps, and autoRatio puts a letter in the middle.
 */
const corners =
  'M4 8V6.5A2.5 2.5 0 0 1 6.5 4H8M16 4h1.5A2.5 2.5 0 0 1 20 6.5V8M20 16v1.5a2.5 2.5 0 0 1-2.5 2.5H16M8 20H6.5A2.5 2.5 0 0 1 4 17.5V16';

/** Dots that grow towards the middle: what is out of focus. */
const haze = [-2, -1, 0, 1, 2].flatMap((row) =>
  [-2, -1, 0, 1, 2].flatMap((column) => {
    // Counted in steps of the 5 by 5 grid, not in points. The four outermost places are 2.83 away
    // and are dropped, while those at 2.24 stay, which leaves 21 dots. The middle and its four
    // direct neighbours, at 0 and 1, get the larger radius. The steps are 4 points wide, so the
    // centres run from 4 to 20.
    const distance = Math.hypot(row, column);
    return distance > 2.3 ? [] : ring(12 + column * 4, 12 + row * 4, distance < 1.2 ? 1.35 : 0.8);
  }),
);

/** A point as far from the middle as given. */
function point(distance: number, degrees: number) {
  // Zero degrees points to the right, and the angle grows clockwise because y runs downwards in
  // SVG.
  const angle = (degrees * Math.PI) / 180;
  // Measured from the middle of the grid and rounded to two decimals, which keeps long fractions
  // out of the path data. A distance of 8.7 at 76 degrees becomes 14.1 and 20.44, the outer end of
  // the first blade.
  const place = (part: number) => Math.round((12 + distance * part) * 100) / 100;
  // The fixed pair lets the fade glyph spread it into the first two arguments of ring; a plain
  // array of numbers would not pass the type check there.
  return [place(Math.cos(angle)), place(Math.sin(angle))] as const;
}

/** Six blades around the light that a lens lets through. */
const blades = [0, 60, 120, 180, 240, 300]
  .map((angle) => `M${point(3.9, angle).join(' ')}L${point(8.7, angle + 76).join(' ')}`)
  .join('');

/**
 * The check against Glyph leaves the exact names known, so a misspelt glyph fails in the type
 * check instead of drawing nothing. Pieces are joined by plain concatenation, which works because
 * each new piece starts with an absolute M. Where one shape is both filled and outlined, as in
 * contrast, the two must share their numbers: the half disc uses the same middle and the same
 * radius of 8.7 as its ring.
 */
export const glyphs = {
  adjust: {
    strokes: `M4 8h8.5M18.2 8H20M4 16h1.8M11.5 16H20${ring(15.3, 8, 2.6)}${ring(8.7, 16, 2.6)}`,
  },
  arrowsToCorner: {
    strokes: 'M5.5 5.5H19M16 2.5l3 3-3 3M5.5 5.5V19M2.5 16l3 3 3-3',
  },
  blend: { strokes: ring(8.9, 12, 5.9) + ring(15.1, 12, 5.9) },
  blur: { solid: haze.join('') },
  border: { strokes: frame(3.3, 3.3, 17.4, 17.4, 4) + frame(7.8, 7.8, 8.4, 8.4, 1.6) },
  brightness: {
    strokes: `${ring(12, 12, 3.9)}M12 3v1.7M12 19.3V21M3 12h1.7M19.3 12H21M5.6 5.6l1.2 1.2M17.2 17.2l1.2 1.2M18.4 5.6l-1.2 1.2M6.8 17.2l-1.2 1.2`,
  },
  brush: {
    strokes:
      'M10.3 11.2l7-7a2 2 0 0 1 2.9 2.9l-7 7M9.9 11.4c-3.2-.4-4.7 1.6-4.9 4-.1 1.6-.8 2.7-2 3.4 4.2 1.6 9.9.8 10.1-4.3a3.2 3.2 0 0 0-3.2-3.1z',
  },
  camera: {
    strokes: `M8.2 6.5l.9-1.6a2 2 0 0 1 1.7-1h2.4a2 2 0 0 1 1.7 1l.9 1.6h1.9a3 3 0 0 1 3 3v7.2a3 3 0 0 1-3 3H6.3a3 3 0 0 1-3-3V9.5a3 3 0 0 1 3-3z${ring(12, 13, 3.4)}`,
  },
  check: { strokes: 'M4.5 12.8l5 5L19.5 6.8' },
  compare: {
    strokes:
      'M9 5H6.7A2.9 2.9 0 0 0 3.8 7.9v8.2A2.9 2.9 0 0 0 6.7 19H9M12 3v18M15 5h2.3a2.9 2.9 0 0 1 2.9 2.9v8.2a2.9 2.9 0 0 1-2.9 2.9H15z',
    solid: 'M15 5h2.3a2.9 2.9 0 0 1 2.9 2.9v8.2a2.9 2.9 0 0 1-2.9 2.9H15z',
  },
  contrast: { strokes: ring(12, 12, 8.7), solid: 'M12 3.3a8.7 8.7 0 0 1 0 17.4z' },
  cross: { strokes: 'M5.5 5.5l13 13M18.5 5.5l-13 13' },
  down: { strokes: 'M5 8.7l7 7 7-7' },
  eraser: {
    strokes:
      'M8.7 19.5l-4.3-4.3a2.3 2.3 0 0 1 0-3.2l7.7-7.7a2.3 2.3 0 0 1 3.2 0l4.1 4.1a2.3 2.3 0 0 1 0 3.2l-7.9 7.9zM8.2 8.2l7.3 7.3M8.7 19.5h11',
  },
  exposure: {
    strokes: `${frame(3.5, 3.5, 17, 17, 4.5)}M18.5 5.5l-13 13M6.9 8.9h4M8.9 6.9v4M13.3 15.7h3.8`,
  },
  eyedropper: {
    strokes:
      'M13.3 7.2l3.5 3.5M11.7 5.6l6.7 6.7M14.9 8.8l2.4-4a2 2 0 0 1 3 2.9l-4.3 2M12.5 8L5.4 15.1a2 2 0 0 0-.6 1.2l-.3 3.2 3.2-.3a2 2 0 0 0 1.2-.6L16 11.5',
  },
  fade: {
    strokes: 'M12 3.3a8.7 8.7 0 0 0 0 17.4',
    solid: [-60, -30, 0, 30, 60].map((angle) => ring(...point(8.7, angle), 1)).join(''),
  },
  flipHorizontal: {
    strokes: 'M12 3.5v2.7M12 10.6v2.8M12 17.8v2.7M8.6 7.2v9.6H3.4zM15.4 7.2v9.6h5.2z',
  },
  flipVertical: {
    strokes: 'M3.5 12h2.7M10.6 12h2.8M17.8 12h2.7M7.2 8.6h9.6V3.4zM7.2 15.4h9.6v5.2z',
  },
  folder: { strokes: `${folder}M8 15.5h8` },
  folderDown: { strokes: `${folder}M12 10.5v5.2M9.8 13.7l2.2 2.2 2.2-2.2` },
  glow: {
    strokes:
      'M12 3.5c.9 5 3.5 7.6 8.5 8.5-5 .9-7.6 3.5-8.5 8.5-.9-5-3.5-7.6-8.5-8.5 5-.9 7.6-3.5 8.5-8.5z',
  },
  grain: {
    strokes: frame(3.5, 3.5, 17, 17, 4.5),
    solid: [
      [8, 8],
      [12.5, 7.5],
      [16.3, 9.5],
      [10, 11.7],
      [14, 13],
      [7.8, 15.6],
      [12, 16.3],
      [16.2, 16.2],
    ]
      .map(([x = 0, y = 0]) => ring(x, y, 0.95))
      .join(''),
  },
  highBitrate: { strokes: 'M4.5 19.5v-4M9.5 19.5V12M14.5 19.5V8M19.5 19.5v-15' },
  highlights: {
    strokes:
      'M7.3 15.5a4.7 4.7 0 0 1 9.4 0M3.5 19.3h17M12 4.5v2.2M4.6 8.6l1.6 1.3M19.4 8.6l-1.6 1.3M3 15.5h1M20 15.5h1',
  },
  info: { strokes: `${ring(12, 12, 8.7)}M12 11.3v4.9`, solid: ring(12, 7.9, 1.1) },
  interpolation: {
    strokes: `${frame(2.8, 6.5, 4.6, 11, 1.8)}${frame(16.6, 6.5, 4.6, 11, 1.8)}M12 9.3v5.4M9.3 12h5.4`,
  },
  lasso: {
    strokes:
      'M12 3.8c4.8 0 8.7 2.7 8.7 6s-3.9 6-8.7 6-8.7-2.7-8.7-6 3.9-6 8.7-6zM7.3 15.1c-2 1.3-1.9 2.9.1 3.2 1.8.3 1.7 1.9-.6 2.7',
  },
  layout: { strokes: `${frame(3.5, 3.5, 17, 17, 4)}M11 3.5v17M11 12h9.5` },
  mosaicLayout: {
    strokes: `${frame(3.5, 3.5, 7, 17)}${frame(13.5, 3.5, 7, 7)}${frame(13.5, 13.5, 7, 7)}`,
  },
  more: { strokes: ring(12, 12, 8.7), solid: [8, 12, 16].map((x) => ring(x, 12, 1.15)).join('') },
  md5: {
    strokes: `${frame(3.5, 3.5, 17, 17, 4.5)}M10.3 7.5l-1.6 9M15.3 7.5l-1.6 9M7.8 10.3h9M7.2 13.7h9`,
  },
  music: { strokes: `M9.3 17.5V6.5l10-2.3v11${ring(6.8, 17.5, 2.5)}${ring(16.8, 15.2, 2.5)}` },
  mute: {
    strokes: 'M3.5 9.7v4.6h3l4.8 3.9V5.8L6.5 9.7zM15.6 9.7l4.6 4.6M20.2 9.7l-4.6 4.6',
  },
  nine: { strokes: `${frame(3.5, 3.5, 17, 17, 4)}M9.2 3.5v17M14.8 3.5v17M3.5 9.2h17M3.5 14.8h17` },
  none: { strokes: `${ring(12, 12, 8.7)}M5.9 18.1L18.1 5.9` },
  number: { strokes: `${frame(3.5, 3.5, 17, 17, 4.5)}M10 9.3l2.5-1.6v8.6` },
  page: {
    strokes:
      'M13.5 3.5H7.8A2.8 2.8 0 0 0 5 6.3v11.4a2.8 2.8 0 0 0 2.8 2.8h8.4a2.8 2.8 0 0 0 2.8-2.8V9zM13.5 3.5V9H19M8.8 13h6.4M8.8 16.5h4',
  },
  palette: {
    strokes:
      'M12 3.5a8.5 8.5 0 0 0 0 17c1.6 0 2.2-1 1.8-2.3-.5-1.6.5-2.7 2.2-2.7h1.5c2 0 3-1.3 3-3.5 0-4.7-3.8-8.5-8.5-8.5z',
    solid: ring(8, 10.5, 1.25) + ring(12.2, 7.8, 1.25) + ring(16.2, 10.5, 1.25),
  },
  pin: {
    strokes: `M12 20.8c-4.3-4-6.8-7.1-6.8-10.4a6.8 6.8 0 0 1 13.6 0c0 3.3-2.5 6.4-6.8 10.4z${ring(12, 10.4, 2.4)}`,
  },
  picture: {
    strokes: `${card}${ring(8.6, 9.5, 1.5)}M3.8 16.9l3.8-3.4a1.6 1.6 0 0 1 2.1 0l3.2 2.9 2.1-1.8a1.6 1.6 0 0 1 2.1 0l3.3 2.8`,
  },
  ratio: { strokes: `${card}M7 11.5V8.3h3.2M17 12.5v3.2h-3.2` },
  rectangle: { strokes: `${corners}M11 4h2M11 20h2M4 11v2M20 11v2` },
  redo: { strokes: 'M19.3 8.5H9.6a5.2 5.2 0 0 0 0 10.4h4.9M15.5 4.7l3.8 3.8-3.8 3.8' },
  replace: { strokes: 'M4.5 8.5h14M15 5l3.5 3.5M19.5 15.5h-14M9 19l-3.5-3.5' },
  reset: { strokes: 'M4.2 12a7.8 7.8 0 1 0 2.3-5.5L4.2 9M4.2 4.4V9h4.6' },
  reverse: { strokes: 'M11.3 6.5v11L3.8 12zM20.2 6.5v11L12.7 12z' },
  rotate: {
    strokes: `${frame(3.5, 10, 11.5, 10.5, 2.8)}M10 5h4a5.5 5.5 0 0 1 5.5 5.5v2M16.8 10l2.7 2.7 2.7-2.7`,
  },
  saturation: { strokes: ring(12, 8.6, 5.1) + ring(8.4, 14.9, 5.1) + ring(15.6, 14.9, 5.1) },
  scissors: {
    strokes: `${ring(6.3, 17.5, 2.8)}${ring(17.7, 17.5, 2.8)}M8 15.2L17 3.8M16 15.2L7 3.8`,
  },
  shadows: { strokes: 'M19.9 14.2A8.3 8.3 0 1 1 9.8 4.1a6.6 6.6 0 0 0 10.1 10.1z' },
  sharpen: { strokes: 'M12 4.5l8.3 15H3.7z', solid: 'M12 4.5l8.3 15H12z' },
  shutter: { strokes: ring(12, 12, 8.7) + blades },
  speed: { strokes: 'M5.8 18.5a8.8 8.8 0 1 1 12.4 0M12 13l3.8-4.2', solid: ring(12, 13, 1.5) },
  splice: { strokes: frame(5, 3.3, 14, 7.4) + frame(5, 13.3, 14, 7.4) },
  spliceAcross: { strokes: frame(3.3, 5, 7.4, 14) + frame(13.3, 5, 7.4, 14) },
  temperature: {
    strokes: 'M14.7 13.3V6a2.7 2.7 0 0 0-5.4 0v7.3a4.5 4.5 0 1 0 5.4 0zM12 9.5v5.5',
    solid: ring(12, 16.8, 1.8),
  },
  thumbnail: { strokes: frame(3.5, 3.5, 17, 17, 4), solid: frame(11, 11, 6.2, 6.2, 1.6) },
  tint: { strokes: `${drop}M8.9 14.2a3.2 3.2 0 0 0 3.1 3.1` },
  transition: { strokes: 'M4.3 6.2v11.6L19.7 6.2v11.6z' },
  vignette: { strokes: card + ring(12, 12, 4.4) },
  autoRatio: { strokes: `${corners}M8.8 15.8L12 8l3.2 7.8M10 13.3h4` },
} satisfies Record<string, Glyph>;
