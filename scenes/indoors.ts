/*
 * Builds the indoor scenes as nested arrays of filled shapes in absolute scene coordinates. Small
 * helpers draw the recurring parts, such as floors, plants and vases, around a foot or centre
 * point, and each scene lists its parts from back to front. `pot`, `cat` and `cup` are scenes of
 * their own, placed unchanged inside larger ones, so their surroundings are positioned to fit
 * them. Everything is evaluated once on import, so a helper held in a `const` must stand above the
 * first scene that calls it.
 */
import { skyline, stars } from './outdoors.ts';
import {
  arc,
  band,
  box,
  disc,
  glow,
  line,
  noise,
  oval,
  type Point,
  polygon,
  type Scene,
  stroke,
  times,
} from './shapes.ts';

/**
 * A floor or table top from `top` down to 100, with a thin dark seam every 11 units. Rounding up
 * keeps the last seam above 100: for a `top` of 62 there are 4, at 62, 73, 84 and 95.
 */
const planks = (fill: [string, string], top: number): Scene => [
  band(fill, top),
  times(Math.ceil((100 - top) / 11), (i) => band('#00000018', top + i * 11, top + i * 11 + 0.3)),
];

/**
 * The 30 points climb 13 units in just over one full wave. The gradient runs from the stroke's top
 * to its foot, so the steam fades out as it rises.
 */
const steam = (x: number, foot: number): Scene =>
  stroke(
    ['#FFFFFF00', '#FFFFFFCC'],
    1,
    times(30, (i): Point => [x + Math.sin(i / 4) * 1.3, foot - i * 0.45]),
  );

const plant = (x: number, foot: number): Scene => [
  times(7, (i) => {
    // The middle tip is 14 above the foot. The outer two are only 8.9 above it and 5.7 to the
    // side, which makes the leaves fan out. The stems start half a unit below the rim of the pot,
    // which is drawn last and hides their ends.
    const [tipX, tipY] = [x + (i - 3) * 1.9, foot - 14 + Math.abs(i - 3) * 1.7];
    return [
      line('#3C7A4B', 0.3, x, foot - 5, tipX, tipY),
      oval(i % 2 ? '#4E9A5E' : '#6DB56F', tipX, tipY, 1.3, 2.2),
    ];
  }),
  polygon('#C9714B', x - 3.4, foot - 5.5, x + 3.4, foot - 5.5, x + 2.5, foot, x - 2.5, foot),
];

/** Returns a position on a spiral that fills a disc evenly. */
const scattered = (i: number, count: number, radius: number, turn: number): Point => {
  // The square root makes the covered area grow in step with `i`, otherwise the points would crowd
  // in the centre. Adding 0.5 keeps them off the centre and inside the radius: 9 points in a
  // radius of 14 reach from 3.3 to 13.6.
  const reach = radius * Math.sqrt((i + 0.5) / count);
  return [50 + reach * Math.cos(i * 2.4 + turn), 47 + reach * Math.sin(i * 2.4 + turn)];
};

/**
 * Seen from above, with `size` as the radius. Five steps of 1.26 radians make one full turn. The
 * green lines are 2 long whatever the size.
 */
const tomato = (x: number, y: number, size: number): Scene => [
  [disc('#00000022', x + 0.6, y + 0.9, size), disc(['#FF6247', '#D42F22'], x, y, size)],
  times(5, (i) =>
    line('#3C8A3F', 0.7, x, y, x + Math.cos(i * 1.26) * 2, y + Math.sin(i * 1.26) * 2),
  ),
];

/**
 * Seen from above. The bowl, the soup and `scattered` share the centre (50, 47), so moving the
 * bowl means changing all of them. The spiral radii leave room for each ingredient's own size: a
 * noodle's centre is up to 9 away and its curl up to 7 wide, which stays within the soup's 17.4.
 */
export const noodles: Scene = [
  planks(['#D9A46C', '#B97C48'], 0),
  polygon('#F4EFE4', 14, 30, 70, 20, 80, 68, 24, 78),
  [26, 29].map((y) => line('#5B86B8', 0.6, 14.6, y + 7, 70.6, y - 3)),
  [disc('#00000030', 51.2, 48.8, 21), disc('#2F5F9E', 50, 47, 21), disc('#FBF8F1', 50, 47, 20)],
  disc(['#E8622C', '#F0883A'], 50, 47, 17.4),
  times(46, (i) => {
    const curl = arc(
      ...scattered(i, 46, 9, 0),
      4 + noise(i) * 3,
      4 + noise(i + 9) * 3,
      i * 70,
      i * 70 + 190,
    );
    // The wider, darker stroke leaves an edge of 0.175 on both sides. Each noodle returns its two
    // strokes together, so it also covers the edges of earlier noodles and the strands stay
    // distinct.
    return [stroke('#D9A040', 1.15, curl), stroke('#FBE3A1', 0.8, curl)];
  }),
  times(9, (i) =>
    oval(['#F4543A', '#D22F20'], ...scattered(i, 9, 14, 1), 3, 2.6, i * 80, i * 80 + 200),
  ),
  times(7, (i) => {
    const [x, y] = scattered(i, 7, 12.5, 3);
    return times(4, (n) =>
      disc(
        n % 2 ? '#FFD23F' : '#FFE27A',
        x + noise(i + n) * 2.6 - 1.3,
        y + noise(i * 5 + n) * 2.6 - 1.3,
        1.4,
      ),
    );
  }),
  times(30, (i) => box('#3F9B43', ...scattered(i, 30, 13, 5), 0.9, 0.7, 0.3)),
  [line('#5B3724', 0.9, 60, 70, 77, 30), line('#6E4429', 0.9, 62.6, 70.6, 78, 31)],
  [tomato(34, 15, 5), tomato(44, 11, 3.6), tomato(12, 58, 5)],
  [oval('#00000022', 64.6, 89.8, 4.4, 3.4), oval('#F7DDBB', 64, 89, 4.4, 3.4)],
];

/** Draws a vase. `half` returns half its width from the rim (0) to the foot (1). */
function vase(fill: [string, string], x: number, foot: number, k: number): Scene {
  // For a `k` of 1, this gives about 5.1 at the rim, 3.4 at the neck (`t` near 0.19), 9.8 at the
  // belly (near 0.75) and 7.2 at the foot.
  const half = (t: number) => k * (6.6 - 3.2 * Math.sin(t * 5.6 + 0.5));
  // Both sides run from rim to foot. The second is reversed below so that the outline goes down
  // one side and back up the other instead of crossing itself.
  const side = (sign: number) =>
    times(31, (i): Point => [x + sign * half(i / 30), foot - 24 * k * (1 - i / 30)]);
  // The grooves take their width from `half` at their own height, so they follow the body. The rim
  // uses the gradient's top colour to match the body there, and the dark opening has to come after
  // it.
  return [
    { fill, points: [...side(1), ...side(-1).reverse()] },
    times(7, (i) =>
      stroke(
        '#FFFFFF2A',
        0.35 * k,
        arc(x, foot - 24 * k * (1 - (i + 1) / 8), half((i + 1) / 8), k, 10, 170),
      ),
    ),
    [
      oval(fill[0], x, foot - 24 * k, half(0), 1.3 * k),
      oval('#00000066', x, foot - 24 * k, half(0) - 0.7 * k, 0.8 * k),
    ],
  ];
}

/**
 * Reaches from 35.8 to 63.4 and is about 11.3 wide on either side of 50.
 */
export const pot = vase(['#D99562', '#96552F'], 50, 63.4, 1.15);

/**
 * The vases on the shelf are 12 apart and at most about 9 wide, so they never touch. The rings on
 * the wheel are flattened by 3.8, the same ratio as its 19 by 5 top.
 */
export const pottery: Scene = [
  band(['#F3E6D3', '#DEC6A6']),
  polygon('#FFFFFF40', 60, 0, 90, 0, 50, 66, 10, 66),
  times(8, (i) =>
    vase(
      i % 2 ? ['#7FB3A8', '#4C8579'] : ['#E9A66B', '#B9683D'],
      8 + i * 12,
      28,
      0.3 + noise(i) * 0.16,
    ),
  ),
  box('#8A5A3A', 0, 28, 100, 1.6),
  planks(['#9C6B45', '#6B4429'], 62),
  [plant(27, 63), vase(['#6F8FBF', '#3F5F94'], 74, 64, 0.42)],
  [
    oval('#00000033', 50, 69, 21, 4),
    oval('#4A4F59', 50, 66, 19, 5),
    oval('#8A919E', 50, 64, 19, 5),
  ],
  [12, 16].map((radius) => stroke('#B98A66', 0.4, arc(50, 64, radius, radius / 3.8, 20, 300))),
  oval('#96552F', 50, 63.4, 8.6, 2),
  pot,
];

/**
 * Draws a part on both sides. Only offsets multiplied by `sign` are mirrored, so the highlight in
 * the cat's eyes, at a fixed 0.6, is on the right in both.
 */
const both = (draw: (sign: number) => Scene): Scene => [draw(-1), draw(1)];

/**
 * The tail lies behind the body, and the head comes after the ears to cover their lower corners.
 * The face follows, as it would vanish under the head.
 */
export const cat: Scene = [
  stroke('#E58A34', 3, arc(60, 60, 8, 7, -50, 110)),
  [oval(['#F7A94F', '#E58A34'], 50, 58, 10.5, 10.5), oval('#FFF3E0', 50, 59, 5, 7.5)],
  both((s) => [
    oval('#FFF3E0', 50 + s * 4, 67.3, 3, 1.9),
    polygon('#F09A42', 50 + s * 10, 41, 50 + s * 9.6, 30.5, 50 + s * 2.4, 36),
    polygon('#F9C1B0', 50 + s * 8.6, 39, 50 + s * 8.6, 33, 50 + s * 4.6, 36.4),
  ]),
  oval(['#F9B45E', '#F09A42'], 50, 44, 11, 9.2),
  [-2.4, 0, 2.4].map((dx) =>
    polygon('#D9772A', 49.2 + dx, 35.3, 50.8 + dx, 35.3, 50 + dx * 0.8, 39.4),
  ),
  oval('#FFF3E0', 50, 48.6, 4.8, 3.6),
  both((s) => [
    [disc('#3B2F2F', 50 + s * 4.6, 43.6, 1.8), disc('#FFFFFF', 50.6 + s * 4.6, 43, 0.6)],
    stroke('#8A5A3A', 0.25, arc(50 + s * 1.1, 47.8, 1.1, 1.1, 0, 180)),
    times(3, (i) => line('#FFFFFF', 0.18, 50 + s * 5, 47.4 + i * 0.7, 50 + s * 14, 45.4 + i * 2.2)),
  ]),
  polygon('#F08A8A', 48.9, 46.4, 51.1, 46.4, 50, 47.8),
];

/**
 * The seat starts at 64 and the cat's paws end at 69.2, so the cat sits on it. The shadow goes
 * between the two.
 */
export const kitten: Scene = [
  band(['#FBEFDD', '#F1D9BC']),
  [box('#FFFFFF', 33, 6, 34, 24, 1), box(['#8CCBF5', '#DDF2FF'], 34.4, 7.4, 31.2, 21.2)],
  [line('#FFFFFF', 1, 50, 7, 50, 29), line('#FFFFFF', 1, 34, 18, 66, 18)],
  planks(['#D9A46C', '#B97C48'], 76),
  box(['#5E9CA8', '#427C8A'], 12, 42, 76, 30, 6),
  box(['#78B4BE', '#4E8C99'], 8, 64, 84, 16, 4),
  oval('#00000022', 51, 68, 15, 2),
  cat,
  [
    disc('#E85D75', 33, 65, 3.4),
    [1.2, 2.4].map((rx) => stroke('#FFB3C0', 0.25, arc(33, 65, rx, 3.2))),
  ],
];

/**
 * The floor starts at 62, where the sky, the buildings and the window bars end. The aerial begins
 * 1 unit below the radio's top edge and is drawn first, so the case hides its foot.
 */
export const radio: Scene = [
  band(['#14204D', '#4B5FA0'], 0, 62),
  [
    stars(40),
    glow('#FFF6D8', 68, 31, 8),
    disc('#FFF6D8', 68, 31, 2.8),
    skyline('#1B2450', 62, 20, 30),
  ],
  [6, 36, 64, 94].map((x) => line('#0E1533', 1.2, x, 0, x, 62)),
  planks(['#7A4E34', '#3B2418'], 62),
  [
    glow('#FFCF7A', 22, 50, 20),
    line('#2B2018', 0.8, 22, 65, 22, 50),
    oval('#2B2018', 22, 65, 4, 1),
  ],
  polygon(['#FFE9B0', '#FFC15E'], 18.5, 42, 25.5, 42, 29, 51, 15, 51),
  [oval('#00000044', 51, 67, 19, 1.8), line('#C9CED8', 0.4, 60, 47, 52, 33)],
  box(['#3FB3A3', '#23796F'], 34, 46, 33, 21, 3),
  [
    disc('#F4E4C1', 43.5, 56.5, 7),
    times(5, (i) => box('#B79B6B', 39, 52.6 + i * 1.8, 9, 0.6, 0.3)),
  ],
  [
    box('#FFE9A8', 53, 50, 11, 5, 1),
    times(8, (i) => box('#8A5A3A', 54 + i * 1.25, 51.4, 0.2, 2.2)),
  ],
  [
    box('#D9483F', 59, 50.4, 0.4, 4.2),
    disc('#F4E4C1', 55.6, 60.6, 2.1),
    disc('#F4E4C1', 61.4, 60.6, 2.1),
  ],
  plant(78, 66),
];

/**
 * The body is the lower half of an oval, and the rim covers its straight upper edge. The handle
 * comes before the body, which hides both of its ends.
 */
export const cup: Scene = [
  oval('#FBF8F1', 50, 65, 15.5, 3.6),
  stroke('#F1EBDF', 1.6, arc(60, 54, 4.4, 4, -100, 110)),
  oval(['#FFFFFF', '#E2D9C8'], 50, 48, 11, 17, 0, 180),
  [oval('#FFFFFF', 50, 48, 11, 3.2), oval('#96552F', 50, 48.2, 9.8, 2.5)],
  [
    oval('#F4E4C1', 48.4, 47.9, 2.2, 0.9),
    oval('#F4E4C1', 51.6, 47.9, 2.2, 0.9),
    polygon('#F4E4C1', 46.5, 48.3, 53.5, 48.3, 50, 50),
  ],
];

/**
 * The table begins 1 unit above the end of the wall, so no gap can show. The spots of light use
 * seeds 30 apart, which keeps position and size independent for 14 spots. Steam comes after the
 * cup to pass in front of it.
 */
export const coffee: Scene = [
  band(['#8FAE9B', '#5F8370'], 0, 58),
  times(14, (i) =>
    disc('#FFF3C426', noise(i) * 100, 6 + noise(i + 30) * 36, 2 + noise(i + 60) * 4),
  ),
  planks(['#E3B884', '#B97C48'], 57),
  plant(72, 59),
  [
    polygon('#B5473C', 14, 62, 33, 60, 37, 66, 17, 69),
    polygon('#FBF8F1', 17, 69, 37, 66, 37, 67.6, 17, 70.8),
  ],
  oval('#00000026', 51, 66.4, 16, 3.4),
  cup,
  [steam(46, 44), steam(50.5, 43), steam(55, 44)],
];

/** A laptop with a browser. The pointer is on the button that saves the video. */
export const laptop: Scene = [
  band(['#F2F8FF', '#BFDBFF']),
  [
    box('#30394C', 25, 28, 50, 34, 2),
    box('#FFFFFF', 26.4, 29.4, 47.2, 31),
    box('#AEB8C9', 20, 62, 60, 2, 1),
  ],
  [
    box('#E9EDF6', 26.4, 29.4, 47.2, 4.4),
    box('#FFFFFF', 35, 30.4, 30, 2.4, 1.2),
    box('#2388FF', 68.6, 30.3, 2.6, 2.6, 0.7),
  ],
  ['#FF6B57', '#FFC53D', '#0FCA7B'].map((colour, index) =>
    disc(colour, 28.6 + index * 2, 31.6, 0.6),
  ),
  [box(['#6BB6FF', '#DDF2FF'], 28.4, 36, 28, 17), disc('#FFF3C4', 50, 40.5, 2)],
  polygon('#3E8563', 28.4, 53, 37, 42, 43, 49, 47, 45.5, 56.4, 53),
  [box('#C9D3E3', 28.4, 55, 22, 1.2, 0.6), box('#E1E7F0', 28.4, 57.4, 14, 1.2, 0.6)],
  times(3, (i) => [
    box('#CFE3FF', 58.6, 36 + i * 5, 5, 3.8, 0.6),
    box('#E1E7F0', 64.6, 37.2 + i * 5, 7, 1.2, 0.6),
  ]),
  [
    box('#2388FF', 58.6, 52.6, 13, 5, 2.5),
    line('#FFFFFF', 0.5, 65, 53.6, 65, 56.2),
    line('#FFFFFF', 0.5, 63.8, 55.2, 65, 56.5, 66.2, 55.2),
  ],
  polygon('#020711', 68.4, 55, 72, 58, 70, 58.3, 68.8, 59.8),
];
