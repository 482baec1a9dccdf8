// Line icons on a 24 × 24 grid. The part after "|" is filled instead of stroked.

const box = (x: number, y: number, width: number, height: number, r = 2) =>
  `M${x + r} ${y}h${width - 2 * r}q${r} 0 ${r} ${r}v${height - 2 * r}q0 ${r} -${r} ${r}h-${width - 2 * r}q-${r} 0 -${r} -${r}v-${height - 2 * r}q0 -${r} ${r} -${r}z`;
/**
 * Starts at the leftmost point and goes round in two half circles, because an SVG arc that ends
 * where it starts draws nothing. `ring(12, 12, 9)` runs from (3, 12) to (21, 12) and back. It is
 * closed, so it also works as a filled dot after the "|".
 */
const ring = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 -${2 * r} 0z`;
/**
 * A triangle pointing right, with its upright edge 0.7 r left of x and its tip r to the right.
 * `play(12, 12)` has its edge at 9.9 and its tip at (15, 12). The minus sign is written into the
 * path, so r must be positive.
 */
const play = (x: number, y: number, r = 3) =>
  `M${x - r * 0.7} ${y - r}l${r * 1.7} ${r}l-${r * 1.7} ${r}z`;
/**
 * A star with four tips. Each curve uses the centre as its control point, which bends the sides
 * inwards. `spark(12, 10, 5)` has its tips at (12, 5), (17, 10), (12, 15) and (7, 10).
 */
const spark = (x: number, y: number, r: number) =>
  `M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}z`;
/**
 * Each pair is the top left corner of one square. The corner radius is fixed at 1, so a side must
 * be at least 2, or the path would contain a double minus sign.
 */
const cells = (side: number, ...xy: [number, number][]) =>
  xy.map(([x, y]) => box(x, y, side, side, 1)).join('');

/**
 * The shapes from here on are shared fragments. Each begins with an absolute M, so it can be
 * joined to others in any order without moving them.
 */
const screen = box(2, 4, 20, 16, 3);
const square = box(3, 3, 18, 18, 3);
const sheet = box(4, 2, 16, 20, 3);
/**
 * An open line that starts and ends on the left and right edges of `square`, x = 3 and x = 21, so
 * the two must change together.
 */
const hills = 'M3 17l5-5 4 4 3-3 6 5';
/**
 * Two arcs with arrowheads that leave the middle free for a second sign, such as a triangle or
 * sound bars.
 */
const cycle = 'M3 10a9 9 0 0 1 17-2M21 3v5h-5M21 14a9 9 0 0 1-17 2M3 21v-5h5';
/**
 * Four brackets with gaps between them; the icons that use them put their content inside.
 */
const corners = 'M3 8V5q0-2 2-2h3M16 3h3q2 0 2 2v3M21 16v3q0 2-2 2h-3M8 21H5q-2 0-2-2v-3';
/**
 * Ends at x = 12, which leaves the right half for sound waves or a cross.
 */
const speaker = 'M3 9h4l5-5v16l-5-5H3z';
const drop = 'M12 3c4 5 7 8 7 11a7 7 0 0 1-14 0c0-3 3-6 7-11z';
/**
 * A capital T in the lower right corner, from (15, 14) to (22, 21). Icons that add it must keep
 * their other lines clear of that area, and it must come before the "|", since a bare line has no
 * area to fill.
 */
const letter = 'M15 14h7M18.5 14v7';
const shield = 'M12 2l8 3v7c0 5-4 8-8 10-4-2-8-5-8-10V5z';
/**
 * A rounded speech bubble whose tail hangs from the lower left; its content has to stay above y =
 * 17.
 */
const bubble = 'M6 3h12q3 0 3 3v8q0 3-3 3h-6l-5 4v-4H6q-3 0-3-3V6q0-3 3-3z';
/**
 * The radius of 3 is half the width of 6, so the straight top and bottom shrink to nothing and the
 * box becomes a capsule.
 */
const microphone = `${box(9, 2, 6, 12, 3)}M5 11a7 7 0 0 0 14 0M12 18v4`;
const gif = 'M9 9H6v6h3v-2.5M12 9v6M15 15V9h3M15 12h2.5';

/**
 * Each value is path data for `symbolAt`, with at most one "|", as anything after a second one
 * would be dropped. A value that starts with "|", like `mosaic`, has no stroked part. Tiny strokes
 * such as `v.1` show as round dots because of the round line caps. The `star` entry must stay, as
 * it is the fallback.
 */
export const symbols = {
  link: 'M9 15l6-6M11 6l1-1a5 5 0 0 1 7 7l-1 1M13 18l-1 1a5 5 0 0 1-7-7l1-1',
  layers: 'M12 3l9 5-9 5-9-5zM3 12l9 5 9-5M3 16l9 5 9-5',
  profile: `${square}${ring(12, 10, 3)}M6 20q1-4 6-4t6 4`,
  globe: `${ring(12, 12, 9)}M3 12h18M12 3c-5 5-5 13 0 18 5-5 5-13 0-18`,
  forward: 'M13 4l8 7-8 7v-4q-7 0-10 6 0-11 10-12z',
  float: `M14 9V5q0-3-3-3H7Q4 2 4 5v14q0 3 3 3h3${ring(16.5, 16.5, 5)}M16.5 14v5M14.5 17l2 2 2-2`,
  linkText: `M6 11l5-5M8 3.5a3.5 3.5 0 0 1 5.5 5M9 13.5a3.5 3.5 0 0 1-5.5-5${letter}M4 20h7`,
  videoText: `M11 17H5q-3 0-3-3V6q0-3 3-3h12q3 0 3 3v4${letter}|${play(10.5, 10)}`,
  soundText: `M3 8v4M7 4v12M11 6v8M15 4v6M19 7v2${letter}`,
  scanText: `${corners}M8 8h8M12 8v9`,
  record: `${screen}${ring(12, 12, 4.5)}|${ring(12, 12, 2)}`,
  file: 'M14 2H7Q4 2 4 5v14q0 3 3 3h10q3 0 3-3V8zM14 2v6h6M8 13h8M8 17h5',
  prompter: `${box(2, 3, 20, 14)}M9 7h9M9 10h9M9 13h5M12 17v4M8 21h8|${play(5.5, 10, 1.5)}`,
  scripts: 'M9 6h12M9 12h12M9 18h8M3 6l1 1 2-2M3 12l1 1 2-2M4 18h1',
  search: `${ring(10.5, 10.5, 7.5)}M16 16l5 5M7.5 9h6M7.5 12.5h4`,
  pen: 'M4 20l1-5L16 4l4 4L9 19zM14 6l4 4M14 21h7',
  forbidden: `${shield}M12 7v6M12 16.5v.1`,
  robot: `${box(4, 7, 16, 13, 4)}M12 7V3M9 12v2M15 12v2M1.5 12v3M22.5 12v3`,
  clapper: 'M3 10h18v8q0 3-3 3H6q-3 0-3-3zM3 10L2 6l17-4 1 4M8 5l2 3M14 3.5l2 3M8 15.5h8',
  headline: `M4 5v15M14 5v15M4 12h10|${spark(19.5, 7, 4)}`,
  note: `${sheet}|M12 16c-6-4-4-8-2-8q1.5 0 2 1.5Q12.5 8 14 8c2 0 4 4-2 8z`,
  summary: 'M3 5h18M5 10h14M8 15h8M11 20h2',
  bag: 'M5 8h14l1 13H4zM9 11V6a3 3 0 0 1 6 0v5',
  cube: 'M12 2l9 5v10l-9 5-9-5V7zM3 7l9 5 9-5M12 12v10',
  wish: `${bubble}|${spark(12, 10, 5)}`,
  flame: 'M12 2c1 5 7 7 7 13a7 7 0 0 1-14 0q0-3 3-6 0 3 2 3 2-3 2-10z',
  moon: `M20 15A9 9 0 1 1 9 3a8 8 0 0 0 11 12z|${spark(17, 6, 4)}`,
  broom: `M20 3l-7 8M9 9l7 6-3 6q-7-1-10-7zM8 19l2-3|${spark(20, 12, 3)}`,
  target: `${ring(12, 12, 9)}${ring(12, 12, 4.5)}|${ring(12, 12, 1.5)}`,
  wand: `M3 21L15 9|${spark(17, 7, 5.5)}${spark(7, 6, 3)}${spark(19, 17, 3)}`,
  dropOff: `${drop}M3 4l18 17`,
  captionOff: `${screen}M6 15h7M14 8l4 4M18 8l-4 4`,
  shrink: 'M3 3l6 6M9 4v5H4M21 3l-6 6M15 4v5h5M3 21l6-6M4 15h5v5M21 21l-6-6M20 15h-5v5',
  crop: 'M6 2v14q0 2 2 2h14M2 6h14q2 0 2 2v14',
  scissors: `${ring(6, 18, 3)}${ring(18, 18, 3)}M8 15.5L18 3M16 15.5L6 3`,
  join: `M8 5H5Q2 5 2 8v8q0 3 3 3h3M16 5h3q3 0 3 3v8q0 3-3 3h-3M12 8v8M8 12h8`,
  gauge: `M5 19a9.5 9.5 0 1 1 14 0M12 13l4-5|${ring(12, 13, 2)}`,
  gif: screen + gif,
  music: `${ring(6, 18, 3)}${ring(17, 16, 3)}M9 18V5l11-2v13M9 9l11-2`,
  stamp: 'M4 21h16M4 17v-2q0-2 2-2h4C10 10 8 9 8 6a4 3.5 0 0 1 8 0c0 3-2 4-2 7h4q2 0 2 2v2z',
  caption: `${screen}M6 12h3M12 12h6M6 16h7M16 16h2`,
  cover: `${sheet}M8 18h8|${play(12, 9.5, 3.5)}`,
  rewind: 'M11 6l-8 6 8 6zM21 6l-8 6 8 6z',
  rotate: `${box(3, 10, 12, 11)}M10 4q10 0 10 10M17.5 12l2.5 3 2.5-3`,
  mirror: 'M12 2v20M8 7v11H2z|M15.5 6v13h8z',
  filter: ring(12, 8, 5.5) + ring(8, 15, 5.5) + ring(16, 15, 5.5),
  sliders: `M3 6h18M3 12h18M3 18h18|${ring(8, 6, 2.6)}${ring(16, 12, 2.6)}${ring(10, 18, 2.6)}`,
  border: square + box(7.5, 7.5, 9, 9, 1),
  canvas: `${corners}|${box(8.5, 6.5, 7, 11, 1.5)}`,
  mosaic: `|${cells(6, [3, 3], [15, 3], [9, 9], [3, 15], [15, 15])}`,
  quarters: `${cells(7, [3, 3], [14, 3], [3, 14])}|${play(17.5, 17.5, 4)}`,
  inset: `${screen}|${box(11.5, 11, 8, 6.5, 1)}`,
  transition: 'M3 5l18 14V5L3 19z',
  keyframe: 'M12 6l6 6-6 6-6-6zM2 12h4M18 12h4',
  film: `${square}M8 3v18M16 3v18M3 9h5M3 15h5M16 9h5M16 15h5`,
  pause: `${ring(12, 12, 9)}M9.5 8.5v7M14.5 8.5v7`,
  ends: `M6 4H3v16h3M18 4h3v16h-3|${play(12, 12, 4.5)}`,
  endsOff: `${box(8, 5, 8, 14)}M2 10l3 4M5 10l-3 4M19 10l3 4M22 10l-3 4`,
  star: 'M12 3l2.8 5.8 6.2.9-4.5 4.4 1 6.4-5.5-3-5.5 3 1-6.4L3 9.7l6.2-.9z',
  twins: `${box(3, 8, 13, 13)}M8 5q0-2 2-2h8q3 0 3 3v8q0 2-2 2M7 14.5h5`,
  progress: `${screen}M6 16h12|${ring(13, 16, 2)}${play(12, 9.5, 2.5)}`,
  flyingText: 'M9 20l6-16 6 16M11.5 15h7M3 7h6M2 12h4M2 17h2',
  steady: `${box(7, 7, 10, 10)}M3.5 7q-3 5 0 10M20.5 7q3 5 0 10M7 3.5q5-3 10 0M7 20.5q5 3 10 0`,
  mute: `${speaker}M16 9.5l5 5M21 9.5l-5 5`,
  videoCycle: `${cycle}|${play(12, 12)}`,
  snapshot: `M3 9q0-2 2-2h2l2-3h6l2 3h2q2 0 2 2v9q0 2-2 2H5q-2 0-2-2z${ring(12, 13, 3.5)}`,
  live: `${ring(12, 12, 5.5)}M12 2v.1M19 5v.1M22 12v.1M19 19v.1M12 22v.1M5 19v.1M2 12v.1M5 5v.1|${ring(12, 12, 2.5)}`,
  split: `${box(2, 7, 6.5, 10)}${box(15.5, 7, 6.5, 10)}M12 3v18`,
  smartSplit: `${box(2, 12, 8, 9)}${box(14, 12, 8, 9)}|${spark(12, 5.5, 5)}`,
  shuffle: 'M3 7h3c6 0 5 10 11 10h4M3 17h3c6 0 5-10 11-10h4M18 4l3 3-3 3M18 14l3 3-3 3',
  hash: 'M10 3L8 21M16 3l-2 18M4 9h17M3 15h17',
  eraser: 'M14 3l7 7-10 10H7l-4-4v-2zM8 9l7 7M11 20h10',
  cutOut: `${corners}${ring(12, 10, 2.5)}M7.5 17q4.5-4 9 0`,
  sharp: `${screen}M6 9v6M10 9v6M6 12h4M14 9v6q4 0 4-3t-4-3z`,
  palette: `M12 3a9 9 0 0 0 0 18c3 0 0-5 3-5h2q4 0 4-4a9 9 0 0 0-9-9z|${ring(8, 13, 1.5)}${ring(10, 8, 1.5)}${ring(15.5, 9, 1.5)}`,
  textOff: 'M3 5h14M10 5v15M16 14l5 5M21 14l-5 5',
  translate: 'M2 6h11M7.5 3v3M11 6q-2 7-8 9M5 9q2 4 6 6M12 21l5-11 5 11M14 18h6',
  pictureCrop: `M5 2v17h17M2 5h17v17M5 16l4-4 3 3 2-2 5 4`,
  pictureShrink: 'M3 12h18M12 2v6M9 5l3 3 3-3M12 22v-6M9 19l3-3 3 3',
  contrast: `${ring(12, 12, 9)}|M12 3a9 9 0 0 1 0 18z`,
  pictureMosaic: `${square}|${cells(4, [6, 6], [14, 6], [10, 10], [6, 14], [14, 14])}`,
  pictureCycle: `${cycle}|M7 15l3.5-6 2 3 1.5-1.5 3 4.5z`,
  stack: box(4, 2, 16, 8.5) + box(4, 13.5, 16, 8.5),
  layout: `${square}M11 3v18M11 12h10`,
  collage: `${box(9, 3, 12, 10)}M6 8L2.5 9l3 12L17 18l-.5-2`,
  nine: `${square}M9 3v18M15 3v18M3 9h18M3 15h18`,
  three: `${screen}M8.7 4v16M15.3 4v16`,
  burst: `${box(2, 7, 15, 14)}M7 3h11q4 0 4 4v9M2 18l5-5 7 7`,
  slideshow: `${box(2, 2, 14, 12)}M2 12l4-4 5 5|${play(17.5, 17.5, 5)}`,
  info: `${ring(12, 12, 9)}M12 11v6M12 7.5v.1`,
  fingerprint: 'M3 12a9 9 0 0 1 18 0v3M7.5 19v-7a4.5 4.5 0 0 1 9 0v8M12 12v10M3 16v1',
  microphone,
  voices: `${ring(9, 8, 4)}M2 21q1-6 7-6t7 6M17 5q2 3 0 6M20 3q3 5 0 10`,
  voiceprint: `${corners}M8 10v4M12 7v10M16 9.5v5`,
  fork: 'M12 21v-7L5 4M12 14l7-10M4 9V3.5h5M20 9V3.5h-5',
  headphones: `M3 16v-4a9 9 0 0 1 18 0v4${box(3, 13, 5, 8)}${box(16, 13, 5, 8)}`,
  soundTrim: 'M5 4H2v16h3M19 4h3v16h-3M8 10v4M12 6v12M16 9v6',
  soundCycle: `${cycle}M9 11v2M12 9v6M15 11v2`,
  mask: 'M4 4q8 3 16 0v8c0 5-4 9-8 9s-8-4-8-9zM8 10h1.5M14.5 10H16M9 15q3 2.5 6 0',
  faders: `M5 3v18M12 3v18M19 3v18|${cells(5, [2.5, 12], [9.5, 5], [16.5, 14])}`,
  soundJoin: 'M2 10v4M5.5 6v12M18.5 6v12M22 10v4M9 12h6M12 9v6',
  soundSplit: 'M3 10v4M7 6v12M17 7v10M21 10v4M12 2v4M12 10v4M12 18v4',
  volume: `${speaker}M15.5 9q2 3 0 6M19 6q4 6 0 12`,
  subtitles: `${bubble}M7 8h10M7 12h6`,
  picture: `${square}${hills}|${ring(15.5, 8, 1.8)}`,
  folder: `M2 7q0-3 3-3h4l2 3h8q3 0 3 3v7q0 3-3 3H5q-3 0-3-3z|${play(12, 13.5)}`,
  gift: `${box(3, 8, 18, 4, 1)}M5 12v9h14v-9M12 8v13M12 8C6 8 6 3 9 3q3 0 3 5 0-5 3-5c3 0 3 5-3 5`,
  bowl: 'M3 12h18q0 7-6 9H9q-6-2-6-9zM8 3v5M12 4v4M16 3v5',
  city: 'M2 21h20M4 21V9h6v12M10 21V3h9v18M14 8h1M14 12h1M14 16h1',
  mountains: `M2 20L9 7l5 8 3-4 5 9z|${ring(18, 5, 2.2)}`,
};

/**
 * Derived from the keys, so a table typed with it, such as the one for tasks, stops compiling when
 * an icon is renamed or removed.
 */
export type SymbolName = keyof typeof symbols;

/** Draws an icon with sides of length `side`, centred on (x, y). */
export function symbolAt(
  name: string | undefined,
  x: number,
  y: number,
  side: number,
  colour = '#fff',
): string {
  // A missing, empty or unknown name gives the star instead of an error. `hasOwn` keeps inherited
  // names such as constructor from being taken for icons.
  const drawn = name && Object.hasOwn(symbols, name) ? symbols[name as SymbolName] : symbols.star;
  // Without a "|" there is one part, and `areas` becomes an empty path that draws nothing.
  const [lines, areas = ''] = drawn.split('|');
  // Moves to the top left corner first and then scales the 24-unit grid. A side of 36 centred on
  // (88, 92) gives translate(70 74) and scale(1.5). The line width scales along, here from 2 to 3,
  // so large icons have thicker lines.
  return `<g transform="translate(${x - side / 2} ${y - side / 2}) scale(${side / 24})"><path d="${lines}" fill="none" stroke="${colour}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"/><path d="${areas}" fill="${colour}"/></g>`;
}
