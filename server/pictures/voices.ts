/*
 * Turns string parameters into SVG markup for faces, emotion icons, voice tags and other voice
 * pictures. Small helpers return fragments of markup, and each draw function of the exported table
 * joins them in painting order, so later shapes cover earlier ones. A face follows from its number
 * and two flags without any randomness, so the same request gives the same face.
 */
import { bold, centred, label, title } from './lettering.ts';
import { blue, dim, ink, pairs, tones } from './palette.ts';
import { box, type Drawing, shadedBox } from './svg.ts';

const skins = ['#FFE0C7', '#F8CFAE', '#EDBB94'];
const hairs = ['#2B2A33', '#5A3A28', '#8A5433', '#3A3F58', '#B5713C'];
const GREY_HAIR = '#C9CCD4';

/** Hair behind the head, and in front of the forehead. */
const hairstyles = {
  female: [
    ['M28 56a32 34 0 0 1 64 0v46H28z', 'M33 56c0-34 54-34 54 0-14-2-28-10-34-18-4 9-11 15-20 18z'],
    ['M29 56a31 33 0 0 1 62 0v20q0 10-10 10H39q-10 0-10-10z', 'M33 54c0-36 54-36 54 0l-4-8H37z'],
    [
      'M47 20a13 13 0 1 1 26 0 13 13 0 0 1-26 0z',
      'M33 58c-2-40 56-40 54 0-8-6-20-10-27-20-7 10-19 14-27 20z',
    ],
    [
      'M14 66a13 20 0 1 1 26 0 13 20 0 0 1-26 0zM80 66a13 20 0 1 1 26 0 13 20 0 0 1-26 0z',
      'M33 56c0-38 54-38 54 0-6-8-10-10-14-14-8 8-26 6-40 14z',
    ],
  ],
  male: [
    ['', 'M33 56c-6-42 60-42 54 0l-6-15c-12 4-30 4-42 0z'],
    ['', 'M33 56c-8-30 14-38 32-36 20-2 28 18 22 36l-6-16c-10 2-22 0-28-4-4 6-14 8-20 20z'],
    ['', 'M33 54l-2-20 9 2 3-12 10 5 8-9 7 9 11-4 1 11 9 0-2 18-7-12H40z'],
  ],
};

/**
 * Fill has to be none, because SVG would otherwise fill the area under an open curve with black.
 */
const stroke = (path: string, colour = ink, width = 2) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;
/**
 * The last argument goes in as raw attributes, so it must not repeat cx, cy, r or fill. A ring is
 * a dot with fill none and a stroke passed this way.
 */
const dot = (x: number, y: number, radius: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`;

function face({ number = '0', male, old }: Record<string, string | undefined>): string {
  // Wraps the multiplied number around the list. For number 7, the skin has index 7 % 3 = 1 and
  // the hair colour, with step 2, index 14 % 5 = 4. Different steps keep the features from
  // changing in lockstep. A number that doesn't parse gives NaN as the index, which falls back to
  // the first choice.
  const pick = <T>(choices: T[], step = 1) =>
    choices[(Number(number) * step) % choices.length] ?? choices[0]!;
  // The larger step varies the male styles for half of the numbers: 4 gives index 20 % 3 = 2,
  // where step 1 would give 1.
  const [behind, fringe] = pick(
    male ? hairstyles.male : hairstyles.female,
    Number(number) % 8 < 4 ? 1 : 5,
  );
  const hair = old ? GREY_HAIR : pick(hairs, 2);
  const skin = pick(skins);
  // Old faces have glasses whatever their number; among the others, numbers such as 3, 8 and 13
  // get them.
  const hasGlasses = !!old || Number(number) % 5 === 3;
  const lens = `stroke="${ink}" stroke-width="1.5"`;
  // From back to front: the tint lies on white so that its transparency doesn't show through, then
  // come back hair, clothes, neck, head with fringe, and features. The lenses end at x 58 and
  // start again at 62, which the 4 wide bridge joins.
  return [
    box(120, 120, 0, '#fff') + box(120, 120, 0, pick(pairs)[0], 'opacity=".4"'),
    `<path d="${behind}" fill="${hair}"/>`,
    `<path d="M20 120c0-22 18-28 40-28s40 6 40 28z" fill="${pick(pairs, 3)[1]}"/>`,
    box(18, 24, 9, skin, 'x="51" y="76"'),
    `<ellipse cx="60" cy="58" rx="26" ry="28" fill="${skin}"/><path d="${fringe}" fill="${hair}"/>`,
    dot(50, 60, 2.8, ink) + dot(70, 60, 2.8, ink),
    dot(44, 69, 4.5, '#FF8F8F', 'opacity=".35"') + dot(76, 69, 4.5, '#FF8F8F', 'opacity=".35"'),
    stroke('M54 72q6 6 12 0', '#B5524A'),
    hasGlasses
      ? dot(50, 60, 8, 'none', lens) + dot(70, 60, 8, 'none', lens) + stroke('M58 59h4')
      : '',
  ].join('');
}

const expressions: Record<string, [colour: string, eyesAndMouth: string] | undefined> = {
  calm: ['#FFD666', 'M22 27v2M42 27v2M24 43h16'],
  happy: ['#FFC53D', 'M17 29q5-7 10 0M37 29q5-7 10 0M20 39q12 14 24 0'],
  gentle: ['#FFC9B8', 'M17 27q5 5 10 0M37 27q5 5 10 0M25 42q7 6 14 0'],
  sad: ['#A9D3FF', 'M18 29l8-3M38 26l8 3M23 46q9-9 18 0'],
  angry: ['#FF8F73', 'M17 23l10 6M37 29l10-6M23 45q9-6 18 0'],
};

/**
 * Centres each bar on y. In the banner, the tallest bar of 46 runs from 27 to 73, and the nine
 * bars take x from 252 to 337 of the 355 available.
 */
const soundBars = (x: number, y: number, fill: string) =>
  [10, 22, 38, 26, 46, 30, 16, 28, 12]
    .map((height, index) =>
      box(5, height, 2.5, fill, `x="${x + index * 10}" y="${y - height / 2}"`),
    )
    .join('');

export const voiceDrawings = {
  face: { width: 120, height: 120, draw: face },
  emotion: {
    width: 64,
    height: 64,
    draw({ id = '' }) {
      // An id without an entry, such as "bored", falls back to the colour of calm instead of
      // failing.
      const [colour = '#FFD666', path = ''] = expressions[id] ?? [];
      return dot(32, 32, 30, colour) + stroke(path, '#6B4423', 3.5);
    },
  },
  /** What a voice is suited for, in about three characters. */
  voiceTag: {
    width: 46,
    height: 20,
    draw: ({ text = '' }) =>
      box(46, 18, 5, tones(text)[0], 'y="1" opacity=".18"') +
      label(text, 23, 14, 11, tones(text)[1], centred),
  },
  voiceBanner: {
    width: 355,
    height: 96,
    draw: ({ text = '', note = '' }) =>
      label(text, 12, 46, 24, ink, bold) + label(note, 12, 72, 13, dim) + soundBars(252, 50, blue),
  },
  /** Three numbered hints, separated by bars. */
  voiceHints: {
    width: 355,
    height: 142,
    draw: ({ text = '', lines = '' }) =>
      box(355, 142, 14, '#fff') +
      label(text, 16, 30, 15, ink, bold) +
      lines
        .split('|')
        .map((line, index) => {
          // Rows are centred at 56, 86 and 116. A fourth would be at 146, below the picture's
          // height of 142.
          const y = 56 + index * 30;
          return (
            dot(25, y, 9, '#EAF3FF') +
            title(`${index + 1}`, 25, y + 4, 11, blue) +
            label(line, 42, y + 5, 13, dim)
          );
        })
        .join(''),
  },
  voiceNotFound: {
    width: 160,
    height: 160,
    draw: () =>
      dot(80, 80, 66, '#E3EEFF') +
      dot(74, 74, 38, '#fff', `stroke="${blue}" stroke-width="7"`) +
      stroke('M103 103l22 22', blue, 11) +
      title('?', 74, 90, 44, '#9CC3FF'),
  },
  thanks: {
    width: 277,
    height: 114,
    // A radius of half the side makes the box a circle around (138, 58). The dots take the pairs
    // at index 1 to 4, so the palette needs at least five.
    draw: () =>
      shadedBox(['#76ADFF', blue], 76, 76, 38, 'x="100" y="20"') +
      stroke('M120 58l13 13 24-26', '#fff', 7) +
      [
        [72, 36],
        [88, 86],
        [196, 30],
        [208, 74],
      ]
        .map(([x = 0, y = 0], index) => dot(x, y, 4 + (index % 2), pairs[index + 1]![0]))
        .join(''),
  },
} satisfies Record<string, Drawing>;
