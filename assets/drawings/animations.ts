// Writes the animations of the waiting dialogs, assets/animations/*.json. After a change: npx tsx assets/drawings/animations.ts
import {
  blue,
  box,
  disc,
  ease,
  fill,
  group,
  middle,
  moving,
  passing,
  path,
  sky,
  stroke,
  swell,
  trim,
  turn,
  white,
  width,
  write,
} from './lottie';

/**
 * Only the height moves; the width stays 5, and the radius of 2.5 makes the ends round. The box is
 * drawn about its own centre, so the bar grows up and down from the middle line alike.
 */
const bar = (x: number, frames: number, size: (at: number) => number, opacity = 100) =>
  group(
    [x, middle],
    [
      box(
        moving(frames, (at) => [5, size(at)]),
        2.5,
      ),
      fill(blue, opacity),
    ],
  );

/**
 * Drawn about its own origin, so a caller can place it by its centre. The two lists after the
 * points of the holder are curve handles relative to their point: from (-9, -3) the curve leaves
 * straight down and reaches (0, 6) running level.
 */
const microphone = [
  group([0, -4], [box([10, 18], 5), fill(white)]),
  group(
    [0, 0],
    [
      path(
        [
          [-9, -3],
          [0, 6],
          [9, -3],
        ],
        false,
        [
          [0, 0],
          [-5, 0],
          [0, 5],
        ],
        [
          [0, 5],
          [5, 0],
          [0, 0],
        ],
      ),
      stroke(white, 2.6),
    ],
  ),
  group(
    [0, 0],
    [
      path(
        [
          [0, 6],
          [0, 11],
        ],
        false,
      ),
      stroke(white, 2.6),
    ],
  ),
];

/**
 * The handles pull the four sides in towards the centre. For size 15 they are 9.75 and 1.8 long,
 * so the side from (0, -15) to (15, 0) bends by way of (1.8, -5.25) and (5.25, -1.8).
 */
const star = (size: number) => {
  const near = size * 0.65;
  const far = size * 0.12;
  return path(
    [
      [0, -size],
      [size, 0],
      [0, size],
      [-size, 0],
    ],
    true,
    [
      [-far, near],
      [-near, -far],
      [far, -near],
      [near, far],
    ],
    [
      [far, near],
      [-near, far],
      [-far, -near],
      [near, -far],
    ],
  );
};

/** Speech is made: sound runs out of a microphone to both sides. */
function dubbing(): void {
  // Must divide by 3, because `moving` sets a key at every third frame: 45 gives 16 keys, the last
  // exactly at the end of the round.
  const frames = 45;
  const bars = [1, 2, 3, 4, 5, 6, 7].flatMap((place) => {
    const loud = [26, 40, 30, 44, 28, 18, 10][place - 1]!;
    // A height between 6 and `loud`. The shift by a fifth per place lets the peak run outwards:
    // place 1 peaks at 0.7 of the round, place 2 at 0.9. `swell` repeats after 1, so both ends
    // still agree.
    const size = (at: number) => 6 + (loud - 6) * swell(at - place / 5);
    // Places 1 to 7 stand 43 to 109 from the centre and fade from 98 to 26, one bar on either
    // side.
    return [-1, 1].map((side) =>
      bar(width / 2 + side * (32 + place * 11), frames, size, 110 - place * 12),
    );
  });
  const ripple = group([width / 2, middle], [disc(54), fill(blue, 16)], {
    scale: moving(frames, (at) => [100 + 18 * swell(at), 100 + 18 * swell(at)]),
  });
  // The disc has a group of its own, which keeps its fill away from the white microphone. It comes
  // after the microphone and before the ripple, since earlier shapes cover later ones.
  write('dubbing', frames, [
    group([width / 2, middle], [...microphone, group([0, 0], [disc(48), fill(blue)])]),
    ripple,
    ...bars,
  ]);
}

/** Something is worked on: a page in a running ring, scraps flying in at the left and out at the right. */
function parsing(): void {
  const frames = 60;
  const ring = 84;
  const scraps = [0, 1, 2, 3].flatMap((place) =>
    [-1, 1].map((side) => {
      // The four places are a quarter of a round apart; the right side is an eighth ahead, so
      // scraps leave between two arrivals.
      const run = (at: number) => turn(at + place / 4 + (side > 0 ? 1 / 8 : 0));
      // Distance from the page, 1 far and 0 near. The left side counts down and the right side up,
      // so both move to the right.
      const way = (at: number) => (side < 0 ? 1 - run(at) : run(at));
      const y = middle + [-16, 12, -4, 20][place]!;
      // Far out a scrap is 120 from the centre at its own height; near the page it is 50 away,
      // just outside the ring, on the middle line. `passing` is 0 around the jump of `run` from 1
      // to 0, which hides the leap back.
      return group(
        moving(frames, (at) => [
          width / 2 + side * (50 + 70 * way(at)),
          y + (middle - y) * (1 - way(at)),
        ]),
        [side < 0 ? disc(7) : box([8, 8], 2.5), fill(place % 2 ? blue : sky)],
        { opacity: moving(frames, (at) => 90 * passing(run(at))) },
      );
    }),
  );
  // Each line shrinks to 35 percent and grows again twice a round, the lower ones a little later.
  const lines = [22, 22, 12].map((length, place) =>
    group(
      [width / 2 - 11, middle - 9 + place * 9],
      [
        path(
          [
            [0, 0],
            [length, 0],
          ],
          false,
        ),
        trim(
          0,
          moving(frames, (at) => 100 - 65 * swell(2 * at - place / 6)),
        ),
        stroke(white, 4),
      ],
    ),
  );
  // The lines come before the page so that they lie on it. The arc turns from 0 to 360 degrees,
  // which look the same, so the loop closes without a jump.
  write('parsing', frames, [
    ...lines,
    group([width / 2, middle], [box([44, 44], 12), fill(blue)], {
      scale: moving(frames, (at) => [100 + 5 * swell(2 * at), 100 + 5 * swell(2 * at)]),
    }),
    group(
      [width / 2, middle],
      [
        disc(ring),
        trim(
          0,
          moving(frames, (at) => 18 + 24 * swell(at)),
        ),
        stroke(blue, 4),
      ],
      { rotation: moving(frames, (at) => 360 * at) },
    ),
    group([width / 2, middle], [disc(ring), stroke(blue, 4, 14)]),
    ...scraps,
  ]);
}

/** A voice is being understood: sound at the left becomes lines of text at the right. */
function pending(): void {
  const frames = 60;
  const bars = [26, 44, 32, 50, 24].map((loud, place) =>
    bar(
      34 + place * 12,
      frames,
      (at) => 7 + (loud - 7) * swell(2 * at - place / 5),
      55 + place * 11,
    ),
  );
  const lines = [54, 54, 34].map((length, place) => {
    // The lines are written one after another with some overlap: the first from 0.1 to 0.36 of the
    // round, the second from 0.28 to 0.54, the third from 0.46 to 0.72. `ease` holds its value
    // outside that span.
    const written = (at: number) => 100 * ease((at - 0.1 - place * 0.18) / 0.26);
    // Fades in during the first tenth and out during the last seventh. The length falls from full
    // to nothing when the loop restarts, and this keeps that unseen.
    return group(
      [189, middle - 15 + place * 15],
      [
        path(
          [
            [0, 0],
            [length, 0],
          ],
          false,
        ),
        trim(0, moving(frames, written)),
        stroke(place === 1 ? sky : blue, 6),
      ],
      { opacity: moving(frames, (at) => 100 * Math.min(ease(at * 10), ease((1 - at) * 7))) },
    );
  });
  // Grows from 44 to 77 across and starts again. It begins hidden behind the disc of 46, and its
  // opacity is 0 at the restart; the second ripple runs half a round behind.
  const ripple = (start: number) =>
    group([width / 2, middle], [disc(44), fill(blue)], {
      scale: moving(frames, (at) => [100 + 75 * turn(at + start), 100 + 75 * turn(at + start)]),
      opacity: moving(frames, (at) => 22 * passing(turn(at + start))),
    });
  write('pending', frames, [
    group([width / 2, middle], [star(15), fill(white)], {
      scale: moving(frames, (at) => [84 + 20 * swell(2 * at), 84 + 20 * swell(2 * at)]),
    }),
    group([width / 2, middle], [disc(46), fill(blue)]),
    ripple(0),
    ripple(0.5),
    ...bars,
    ...lines,
  ]);
}

/** A picture is worked on: a photo sways between drifting bubbles, and a star turns above it. */
function imageProcessing(): void {
  const frames = 120;
  // Drifts out along a diagonal and back. A negative drift reverses it: (204, 72) with -8 goes to
  // (196, 80).
  const bubble = (x: number, y: number, size: number, drift: number) =>
    group(moving(frames, (at) => [x + drift * swell(at), y - drift * swell(at)]), [disc(size), fill(sky, 30)]);
  const hills = path([[-30, 20], [-12, -6], [2, 12], [12, 2], [30, 20]], true);
  // Top to bottom: sun, hills, card. The card has to stay last or it would cover the other two.
  const photo = [
    group([16, -12], [disc(11), fill(white)]),
    group([0, 0], [hills, fill(white, 90)]),
    group([0, 0], [box([80, 60], 12), fill(blue)]),
  ];
  write('image-processing', frames, [
    group([width / 2 + 44, middle - 30], [star(14), fill([1, 0.773, 0.239, 1])], {
      rotation: moving(frames, (at) => 90 * swell(at)),
      opacity: moving(frames, (at) => 30 + 70 * swell(2 * at)),
    }),
    group([width / 2, middle], photo, { rotation: moving(frames, (at) => 8 * swell(at) - 4) }),
    bubble(72, 76, 34, 10),
    bubble(204, 72, 24, -8),
    bubble(92, 28, 14, -6),
  ]);
}

// The files are written one by one to a path relative to the working directory, so this runs from
// the project root, and the folder must already exist.
dubbing();
parsing();
pending();
imageProcessing();
