/*
 * Builds the outdoor scenes from back to front: sky, distant land, water or ground, then the
 * objects in front. Helpers for clouds, trees, ripples and the like take a position and size, and
 * vary their details with `noise`, whose fixed seeds give the same picture every time. Land, water
 * and street often start a little above the feet of what stands behind them and cover those edges,
 * so the order within a scene matters. `stars` and `skyline` also serve the view from an indoor
 * window.
 */
import {
  arc,
  band,
  box,
  disc,
  glow,
  line,
  noise,
  oval,
  polygon,
  ridge,
  type Scene,
  stroke,
  times,
} from './shapes.ts';

/**
 * Position and size use seeds 200 apart, so they stay independent for the 90 stars. `bottom` only
 * scales the heights: two skies have the same stars, squeezed or stretched.
 */
export const stars = (bottom: number): Scene =>
  times(90, (i) =>
    disc('#FFFFFFCC', noise(i) * 100, noise(i + 200) * bottom, 0.08 + noise(i + 400) * 0.2),
  );

/**
 * The three shapes overlap, so the colour should be opaque, or the overlaps would show.
 */
const cloud = (colour: string, x: number, y: number, size: number): Scene => [
  box(colour, x - size, y, 2 * size, size * 0.4, size * 0.2),
  disc(colour, x - size * 0.3, y, size * 0.36),
  disc(colour, x + size * 0.25, y + size * 0.06, size * 0.28),
];

/**
 * Two arches whose inner ends almost meet at `x`.
 */
const gull = (x: number, y: number, size: number): Scene =>
  [-size, size].map((dx) =>
    stroke('#39405C', size / 4, arc(x + dx, y, size, size * 0.6, 200, 340)),
  );

const fir = (colour: string, x: number, foot: number, height: number): Scene =>
  times(4, (i) => {
    // Each tier is 0.4 of the height and starts halfway up the one below, so the fourth ends
    // exactly at the full height. With a foot at 64 and a height of 34, the bases are at 64, 57.2,
    // 50.4 and 43.6, and the tip is at 30.
    const base = foot - height * i * 0.2;
    const half = height * (0.24 - i * 0.045);
    return polygon(colour, x - half, base, x, base - height * 0.4, x + half, base);
  });

/**
 * The heights are evenly spaced and only the horizontal position and width vary. A small `spread`
 * gives a reflection below a light, and 100 around 50 covers the whole width. Ripples can stick
 * out of the spread by half their width, up to 4.
 */
const ripples = (colour: string, x: number, spread: number, top: number, bottom: number): Scene =>
  times(34, (i) => {
    const width = 2 + noise(i + 50) * 6;
    return box(
      colour,
      x + (noise(i) - 0.5) * spread - width / 2,
      top + ((bottom - top) * i) / 34,
      width,
      0.34,
      0.17,
    );
  });

/**
 * All offsets are multiplied by `k`, so the boat scales around (x, y). The hull comes last because
 * the mast and the cabin reach down to `y`, below its upper edge.
 */
const boat = (hull: string, x: number, y: number, k: number): Scene => [
  oval('#14284955', x, y + 3.4 * k, 11 * k, 1.3 * k),
  line('#26304D', 0.4 * k, x - 4 * k, y, x - 4 * k, y - 14 * k),
  line('#26304D', 0.15 * k, x - 12 * k, y - 2 * k, x - 4 * k, y - 13 * k, x + 4 * k, y - 6 * k),
  polygon('#FF5A4E', x - 4 * k, y - 14 * k, x - k, y - 13 * k, x - 4 * k, y - 12 * k),
  box('#F6F0E6', x, y - 6 * k, 8 * k, 6 * k, 0.6 * k),
  times(3, (i) => box('#FFC65C', x + (0.9 + i * 2.3) * k, y - 4.8 * k, 1.6 * k, 1.9 * k)),
  polygon(
    hull,
    x - 12 * k,
    y - 2 * k,
    x + 11 * k,
    y - 0.6 * k,
    x + 9 * k,
    y + 3 * k,
    x - 8 * k,
    y + 3 * k,
  ),
];

/**
 * The two sky bands share the colour at their seam, so the gradient seems to continue. The far
 * boat is smaller and drawn before the near one.
 */
export const harbour: Scene = [
  band(['#3A5BA8', '#F29E86'], 0, 40),
  band(['#F29E86', '#FFDD9A'], 39.8, 53),
  glow('#FFF3C4', 56, 48, 20),
  disc('#FFF6D8', 56, 48, 4.6),
  [cloud('#F8C3B0', 28, 33, 9), cloud('#F3B7AE', 66, 28, 7), cloud('#FCD0B0', 88, 39, 8)],
  ridge('#8F7FA6', 51.5, 1.8, 0.3),
  band(['#5F8FC0', '#12305C'], 53),
  ripples('#FFE2A8CC', 56, 12, 53.5, 80),
  ripples('#FFFFFF33', 50, 100, 55, 98),
  polygon('#2B3350', 68, 58, 72, 54.5, 100, 53.5, 100, 60),
  polygon('#F6F0E6', 73.5, 55, 74.6, 40, 77.4, 40, 78.5, 55),
  polygon('#D9483F', 74, 49, 74.2, 45.5, 77.8, 45.5, 78, 49),
  [glow('#FFE9A8', 76, 38.6, 5), box('#FFE27A', 74.8, 37.4, 2.4, 2.6)],
  polygon('#D9483F', 74, 37.5, 76, 35, 78, 37.5),
  [boat('#2F6F8F', 15, 57, 0.45), boat('#C7433A', 41, 62, 1)],
  [gull(46, 33, 1.4), gull(52, 30, 1), gull(58, 35, 1.2)],
];

/**
 * Each ridge fills everything down to 100, so the far ones must come first. The row of firs stands
 * between two ridges, and the nearer one covers most of its feet.
 */
export const camping: Scene = [
  band(['#0E1B45', '#6F6BB0'], 0, 58),
  stars(42),
  [glow('#FFF6D8', 63, 21, 11), disc('#FFF6D8', 63, 21, 3.6)],
  ridge('#3D4685', 43, 6, 4.2),
  ridge('#28386A', 50, 3.5, 1),
  times(22, (i) => fir('#172C4C', i * 4.8, 58, 9 + noise(i) * 7)),
  ridge(['#22554F', '#0C2428'], 57, 0.8, 2),
  [fir('#0E2433', 25, 64, 34), fir('#0E2433', 77, 63, 29), fir('#0E2433', 9, 68, 38)],
  oval('#0A1E2288', 46, 65, 20, 2),
  polygon('#D8652B', 42, 44, 56, 45.5, 65, 63, 54, 65),
  polygon(['#FFC15E', '#F58B35'], 42, 44, 54, 65, 30, 65),
  polygon(['#FFF3BF', '#FFD56B'], 42, 50, 47, 65, 37, 65),
  line('#E9DDC7', 0.15, 42, 44, 26, 67),
  times(9, (i) => disc('#FFE9A0', 57 + i * 2.3, 45.6 + Math.sin(i / 2.6) * 2.4, 0.42)),
  glow('#FFAE4A', 62, 68, 12),
  [line('#5B3724', 1.2, 58, 72, 66, 70), line('#74482C', 1.2, 58, 70, 66, 72)],
  polygon('#FF7A2F', 59, 70.3, 59.2, 66.5, 60.6, 67.5, 62, 62.5, 63.6, 67, 64.6, 65.8, 65, 70.3),
  polygon('#FFE27A', 60.6, 70.3, 62, 66, 63.4, 70.3),
];

export const skyline = (colour: string, foot: number, height: number, seed: number): Scene =>
  times(12, (i) => {
    // Between 45% and 100% of `height`.
    const top = foot - height * (0.45 + noise(seed + i) * 0.55);
    // Numbers the windows, three to a row, and keeps about 45% of them lit. Seeds are 40 apart per
    // building, enough for 13 rows. Buildings taller than 36.4 would begin to share seeds with
    // their neighbours.
    const lit = times(3 * Math.floor((foot - top) / 2.6), (n) => n).filter(
      (n) => noise(seed + i * 40 + n) > 0.55,
    );
    // Window 7, for example, is in column 1 of row 2, so it is 2.3 to the right of the first and
    // 5.2 below it.
    return [
      box(colour, i * 8.6 - 1, top, 7.8, foot - top),
      lit.map((n) =>
        box('#FFD98AB0', i * 8.6 + (n % 3) * 2.3, top + 1.2 + Math.floor(n / 3) * 2.6, 1.1, 1.3),
      ),
    ];
  });

/**
 * The wheels touch the rail at 65.2, and the body covers their upper part. The passengers'
 * shoulders are upper halves of ovals that end at 54.6, the lower edge of the windows.
 */
export const tram: Scene = [
  band(['#0D1033', '#9A4A9E'], 0, 64),
  stars(32),
  [skyline('#46357A', 63, 36, 7), skyline('#231D4D', 63, 24, 90)],
  band(['#2A2650', '#0E0D24'], 62),
  [line('#8E89B8', 0.3, 0, 65.2, 100, 65.2), line('#15122F', 0.25, 0, 40, 100, 40)],
  [12, 88].map((x) => [
    line('#15122F', 0.6, x, 63, x, 44),
    glow('#FFE3A1', x, 44, 7),
    disc('#FFF3CF', x, 44, 1),
  ]),
  line('#15122F', 0.45, 50, 46, 54, 43, 50, 40),
  [36, 42, 58, 64].map((x) => disc('#0B0A1C', x, 63.4, 1.8)),
  box('#F4E4C1', 29, 46, 42, 17, 3),
  box(['#1FA187', '#13705F'], 29, 56, 42, 7, 1),
  times(6, (i) => box(['#FFE9A8', '#FFB955'], 31.2 + i * 6.4, 48.6, 5.4, 6, 0.8)),
  [40, 53, 59.5].map((x) => [
    disc('#5A3B3B', x, 51.8, 0.95),
    oval('#5A3B3B', x, 54.6, 1.7, 1.9, 180, 360),
  ]),
  polygon('#FFF0B833', 70.5, 58.5, 96, 55, 96, 65, 70.5, 60),
  disc('#FFF6D8', 70.3, 59.3, 0.9),
  ripples('#FFC96B55', 50, 40, 66.5, 84),
];

const peak = (x: number, top: number, half: number): Scene => {
  // Using 0.36 for both the height and the width puts the ends of the snow exactly on the slopes.
  // For a top of 27 and a half width of 28, the snow ends at 37.44, 10.08 to each side.
  const [snow, k] = [top + (56 - top) * 0.36, half * 0.36];
  return [
    polygon(['#6F8FBF', '#A9C3DE'], x - half, 56, x, top, x + half, 56),
    polygon(
      '#FFFFFF',
      x,
      top,
      x + k,
      snow,
      x + k / 3,
      snow - 2,
      x,
      snow + 1,
      x - k / 2,
      snow - 2,
      x - k,
      snow,
    ),
    polygon('#1E3A6B33', x, top, x + half, 56, x + half / 4, 56),
  ];
};

/**
 * The firs hide the feet of the peaks at 56, and the water hides those of the firs. The red boat
 * is a lower half oval drawn after the person, so the person sits inside it.
 */
export const lake: Scene = [
  band(['#3F9BEA', '#E3F4FF'], 0, 57),
  [cloud('#FFFFFF', 33, 19, 8), cloud('#FFFFFF', 70, 29, 7)],
  [peak(20, 36, 24), peak(78, 35, 26), peak(49, 27, 28)],
  times(40, (i) => fir(i % 2 ? '#2D6B55' : '#3E8563', i * 2.6, 57, 4 + noise(i) * 4)),
  band(['#7CCFDD', '#17709B'], 56.6),
  polygon(['#FFFFFF55', '#FFFFFF11'], 21, 57, 77, 57, 49, 80),
  ripples('#FFFFFF66', 50, 100, 58, 90),
  [
    disc('#3B2F2F', 55, 62.4, 0.8),
    box('#FFC53D', 54, 63.2, 2, 2.6, 0.7),
    line('#5B3724', 0.25, 53, 63, 59, 68),
  ],
  oval('#D9483F', 55, 65.2, 6, 1.6, 0, 180),
  ridge(['#78B653', '#2F6B3A'], 86, 3, 5),
  times(50, (i) =>
    disc(i % 2 ? '#FFE27A' : '#FFFFFF', noise(i) * 100, 90 + noise(i + 70) * 10, 0.4),
  ),
];

/**
 * The white ridge lies slightly higher than the sand and has another seed, so an uneven strip of
 * foam remains between sea and sand. The parasol's stripes are half ovals of equal height, which
 * must go from wide to narrow.
 */
export const beach: Scene = [
  band(['#45B1F2', '#DDF6FF'], 0, 46),
  [
    glow('#FFFFFF', 64, 24, 13),
    disc('#FFFBE0', 64, 24, 4),
    cloud('#FFFFFF', 36, 31, 8),
    cloud('#FFFFFF', 85, 35, 6),
  ],
  band(['#1489C9', '#6FE3D8'], 45, 63),
  ripples('#FFFFFF77', 50, 100, 46, 58),
  [
    polygon('#FFFFFF', 66, 46, 66, 39, 70, 46),
    polygon('#27456B', 64, 46.4, 71, 46.4, 70, 47.5, 65, 47.5),
  ],
  [ridge('#FFFFFF', 59.5, 1.3, 1), ridge(['#F9E7BC', '#E9C283'], 61, 1.5, 1.3)],
  oval('#8A6A3A33', 48, 71, 14, 2),
  polygon('#3D8AFF', 48, 68, 60, 68, 64, 73, 51, 73),
  line('#8A5A3A', 0.6, 44, 71, 44, 50),
  [13, 8.5, 3.4].map((half, index) =>
    oval(index % 2 ? '#FFFFFF' : '#FF6B57', 44, 53, half, 8, 180, 360),
  ),
  [gull(52, 36, 1.2), gull(57, 33, 0.9)],
];
