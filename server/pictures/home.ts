// Pictures for Home and the material library.
import { noise, times } from '../../scenes/shapes.ts';
import { bold, centred, label, title } from './lettering.ts';
import { blue, dim, ink, pairs } from './palette.ts';
import { sceneShapes } from './scene.ts';
import { box, type Drawing, glow, shade, shadedBox, within } from './svg.ts';
import { symbolAt } from './symbols.ts';

/**
 * Passed as the `more` argument of `label`, which puts it inside the text tag unchanged.
 */
const heavy = 'font-weight="900"';
/**
 * The remainder wraps large numbers round the seven pairs: '9' gives index 2, the third pair. Text
 * that is no number, or a negative index, finds no entry and falls back to the first pair.
 */
const toneAt = (tone = '0') => pairs[Number(tone) % pairs.length] ?? pairs[0]!;
const at = (x: number, y: number) => `x="${x}" y="${y}"`;

/** Fills a frame with a scene. A `shot` above 0 is a close-up. */
function view(
  clip: string | undefined,
  width: number,
  height: number,
  shot = 0,
  place = '',
): string {
  // The side of the visible square in scene units; a smaller one means a stronger zoom. Shots 1, 2
  // and 3 give about 66.7, 57.1 and 80, then the cycle repeats.
  const side = shot ? 100 / (1.25 + (shot % 3) * 0.25) : 100;
  // The centred margin is scaled by 0.5 to 1.5, so close-ups look at different spots but never
  // leave the 100 × 100 scene. Shot 3 has a margin of 10 and starts at about (13.0, 14.0). Without
  // a shot the margin is 0, so the whole scene shows.
  const [x, y] = [Math.cos, Math.sin].map(
    (turn) => ((100 - side) / 2) * (1 + 0.5 * turn(shot * 2.4)),
  );
  // `slice` fills the frame and crops the rest: in a 400 × 225 frame the square scene is scaled to
  // 400 × 400 and loses 87.5 at the top and at the bottom.
  return `<svg ${place} width="${width}" height="${height}" viewBox="${x} ${y} ${side} ${side}" preserveAspectRatio="xMidYMid slice">${sceneShapes(clip)}</svg>`;
}

/** A scene as a rotated photo print with a white border. */
const print = (
  clip: string | undefined,
  x: number,
  y: number,
  width: number,
  height: number,
  angle: number,
) =>
  `<g transform="translate(${x} ${y}) rotate(${angle})">${view(clip, width, height)}${box(width, height, 4, 'none', 'stroke="#fff" stroke-width="3"')}</g>`;

/**
 * (x, y) is the top left corner, while `symbolAt` wants the centre, hence the added half side. The
 * gradient has its own id because `shadedBox` already uses "shade" and both can occur in one
 * picture.
 */
const sign = (
  symbol: string | undefined,
  tone: string | undefined,
  x: number,
  y: number,
  side: number,
) =>
  shade(toneAt(tone), 'sign') +
  box(side, side, side * 0.28, 'url(#sign)', at(x, y)) +
  symbolAt(symbol, x + side / 2, y + side / 2, side * 0.6);

/**
 * The overlay stays clear down to 45% of the height and then darkens to 75% opacity, which keeps
 * white text at the bottom readable on bright scenes.
 */
const dusk = (width: number, height: number) =>
  `<linearGradient id="dusk" x2="0" y2="1"><stop offset=".45" stop-color="#0B1730" stop-opacity="0"/><stop offset="1" stop-color="#0B1730" stop-opacity=".75"/></linearGradient>${box(width, height, 0, 'url(#dusk)')}`;

const bubbles = (width: number, height: number) =>
  glow(width * 0.88, height * 0.1, height * 0.7) + glow(width * 0.5, height * 1.15, height * 0.4);

/** A scene with optional text at the bottom and an optional tool icon at the top. */
const cover = (width: number, height: number): Drawing => ({
  width,
  height,
  // The order is the stacking order: scene, dark overlay, words. With a note the text baseline
  // rises from 24 to 58 above the bottom edge to make room for it. Without a text the note is left
  // out too.
  draw: ({ clip, shot, text, note = '', symbol }) =>
    view(clip, width, height, Number(shot ?? 0)) +
    (text
      ? dusk(width, height) +
        label(text, 22, height - (note ? 58 : 24), 36, '#fff', heavy) +
        label(note, 22, height - 24, 20, '#fff')
      : '') +
    (symbol ? box(56, 56, 18, '#0B173066', at(18, 18)) + symbolAt(symbol, 46, 46, 34) : ''),
});

/** Text on the left, and two prints with an icon on the right. */
const promotion = (width: number, height: number): Drawing => ({
  width,
  height,
  // `second` defaults to `clip`, so one clip name fills both prints. The first print is drawn last
  // and overlaps the second; the icon disc covers both.
  draw({ text = '', note = '', tone, clip, second = clip, symbol }) {
    // Prints and letters scale with the height, but letters have an upper limit. At 174 × 65 the
    // side is 36.4 and the letters are about 14.1; at 355 × 96 the limit of 20 applies.
    const [side, words] = [height * 0.56, Math.min(width > 200 ? 20 : 18, height / 4.6)];
    // Before rotation the prints span 1.3 sides, so 0.05 of a side remains at the right edge.
    const left = width - side * 1.35;
    return (
      shadedBox(toneAt(tone), width, height, 0) +
      bubbles(width, height) +
      print(second, left + side * 0.55, height * 0.12, side * 0.75, side, 12) +
      print(clip, left, height * 0.3, side * 0.75, side, -10) +
      `<circle cx="${left + side * 0.85}" cy="${height * 0.76}" r="${side * 0.24}" fill="#fff"/>` +
      symbolAt(symbol, left + side * 0.85, height * 0.76, side * 0.3, toneAt(tone)[1]) +
      label(text, 12, height * 0.47, words, '#fff', heavy) +
      label(note, 12, height * 0.47 + words, Math.max(10, words * 0.56), '#fff')
    );
  },
});

/**
 * `satisfies` checks each entry against Drawing but keeps the literal keys, so the names stay
 * usable as a type.
 */
export const homeDrawings = {
  symbol: { width: 96, height: 96, draw: ({ symbol, tone }) => sign(symbol, tone, 0, 0, 96) },
  symbolTile: {
    width: 162,
    height: 153,
    // The faint square turns about its own centre, (60 + 32, 20 + 32), and is drawn before the
    // sign so that just its edges peek out.
    draw: ({ symbol, tone, text = '' }) =>
      box(162, 153, 0, '#fff') +
      `<circle cx="150" cy="6" r="70" fill="${toneAt(tone)[0]}" opacity=".16"/>` +
      box(64, 64, 18, toneAt(tone)[0], `${at(60, 20)} opacity=".35" transform="rotate(14 92 52)"`) +
      sign(symbol, tone, 43, 22, 70) +
      title(text, 81, 130, 25, ink),
  },
  cornerTag: {
    width: 26,
    height: 13,
    // The half-unit offset keeps the one-unit outline, which straddles the edge, within 26 × 13.
    draw: ({ text = '' }) =>
      box(25, 12, 6, '#FF5621', `${at(0.5, 0.5)} stroke="#fff"`) + title(text, 13, 9.5, 8),
  },
  pill: {
    width: 64,
    height: 22,
    // Appending 33 to a six-digit colour adds 20% opacity, so the palette must keep that format.
    draw: ({ text = '', tone }) =>
      box(64, 20, 10, `${toneAt(tone)[0]}33`, at(0, 1)) + title(text, 32, 15, 11, toneAt(tone)[1]),
  },
  zoneTip: {
    width: 104,
    height: 29,
    // The lower left corner is cut away by a curve, so the words are centred at 58 instead of the
    // middle, 52.
    draw: ({ text = '' }) =>
      `<path d="M0 0h104v29H22Q12 29 9 19T0 0z" fill="#EAF3FF"/>${title(text, 58, 19, 11, blue)}`,
  },
  cardGround: {
    width: 348,
    height: 600,
    // The tint is translucent and needs the white box beneath it; it fades from 50% to 4% opacity
    // at 80% of the gradient.
    draw: ({ tone }) =>
      `${box(348, 600, 0, '#fff')}<linearGradient id="sky" x2=".3" y2="1"><stop stop-color="${toneAt(tone)[0]}" stop-opacity=".5"/><stop offset=".8" stop-color="${toneAt(tone)[0]}" stop-opacity=".04"/></linearGradient>${box(348, 600, 0, 'url(#sky)')}<circle cx="330" cy="30" r="120" fill="#fff" opacity=".25"/>`,
  },
  cardTitle: {
    width: 187,
    height: 30,
    draw: ({ text = '', symbol, tone }) =>
      symbolAt(symbol, 21, 15, 18, toneAt(tone)[1]) + label(text, 35, 21.5, 17, ink, heavy),
  },
  rankingTitle: {
    width: 343,
    height: 48,
    // The note is anchored at its end, so a longer one grows to the left, towards the title.
    draw: ({ text = '', note = '' }) =>
      symbolAt('flame', 18, 25, 20, '#FF5621') +
      label(text, 34, 32, 18, ink, heavy) +
      label(note, 336, 31, 11, dim, 'text-anchor="end"'),
  },
  favorites: { width: 20, height: 20, draw: () => sign('star', '1', 0, 0, 20) },
  manage: {
    width: 54,
    height: 22,
    draw: () =>
      box(54, 22, 8, '#EAF3FF') +
      symbolAt('sliders', 13, 11, 11, blue) +
      title('管理', 35, 15.5, 12, blue),
  },
  squareCover: cover(300, 300),
  tallCover: cover(300, 356),
  wideCover: cover(400, 225),
  cardPromotion: promotion(174, 100),
  smallPromotion: promotion(174, 65),
  halfPromotion: promotion(174, 80),
  widePromotion: promotion(355, 96),
  /** A record sleeve. */
  soundCover: {
    width: 300,
    height: 300,
    // The disc, grooves and label share the centre (150, 124); the bars are added last, below
    // them.
    draw: ({ tone, symbol }) =>
      shadedBox(toneAt(tone), 300, 300, 0) +
      bubbles(300, 300) +
      '<circle cx="150" cy="124" r="80" fill="#1E2A3B"/><g fill="none" stroke="#fff" opacity=".18" stroke-width="2"><circle cx="150" cy="124" r="68"/><circle cx="150" cy="124" r="55"/></g>' +
      `<circle cx="150" cy="124" r="38" fill="#fff"/>${symbolAt(symbol, 150, 124, 42, toneAt(tone)[1])}` +
      times(21, (i) => {
        // The seed depends on the bar and the tone alone. A tone step moves it by 7, so bar 0 of
        // tone 1 uses the seed of bar 7 of tone 0.
        const height = 10 + 40 * noise(i + Number(tone ?? 0) * 7 + 1);
        // Subtracting half the height centres each bar on y = 250. The last one ends at 27 + 20 ×
        // 12 + 6 = 273, which leaves 27 on both sides.
        return box(6, height, 3, '#fffc', at(27 + i * 12, 250 - height / 2));
      }).join(''),
  },
  quoteCover: {
    width: 300,
    height: 300,
    // Both cards are centred on (150, 150), the point the translucent one is turned about.
    draw: ({ tone, text = '' }) =>
      shadedBox(toneAt(tone), 300, 300, 0) +
      bubbles(300, 300) +
      box(212, 204, 20, '#fff6', `${at(44, 48)} transform="rotate(8 150 150)"`) +
      box(212, 204, 20, '#fff', at(44, 48)) +
      symbolAt('pen', 88, 92, 36, toneAt(tone)[1]) +
      label(text, 68, 164, 40, ink, heavy) +
      box(164, 9, 4, '#E3E9F2', at(68, 190)) +
      box(104, 9, 4, '#E3E9F2', at(68, 212)),
  },
  /** Contents of a package. */
  packageSheet: {
    width: 375,
    height: 560,
    // `clips` is a comma-separated list of which the first three names are used, each twice. The
    // tile index is also the shot, so tiles 0 and 3 show one clip at different zooms. Tiles of 169
    // × 114 in steps of 174 and 120 add up to exactly 343 × 354, the clipped area.
    draw: ({ clips = '' }) =>
      box(375, 560, 0, '#F3F7FD') +
      label('素材预览', 187.5, 40, 18, ink, `${centred} ${bold}`) +
      `<g transform="translate(16 60)">${within(343, 354, 14, times(6, (i) => view(clips.split(',')[i % 3], 169, 114, i, at((i % 2) * 174, Math.floor(i / 2) * 120))).join(''))}</g>` +
      ['高清无水印，横竖屏齐全', '按场景分好类，拿来就能剪', '领取后在网盘里长期保存']
        .map(
          (line, index) =>
            symbolAt('star', 28, 449 + index * 36, 16, blue) +
            label(line, 46, 454 + index * 36, 14),
        )
        .join(''),
  },
} satisfies Record<string, Drawing>;
