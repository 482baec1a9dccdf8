/*
 * Builds the pictures for account changes, the web page search, the help centre, feedback and two
 * explaining sheets. Small things are drawn around 0, 0, moved and scaled into place with at, and
 * then handed to a frame such as banner, sheet or svg that sets the outer size. The order of the
 * pieces is the order of painting, so whatever must lie in front comes last. The finished sets are
 * plain objects whose keys name the pictures.
 */
import { banner, marked } from './dialogs';
import { frame, icon } from './glyphs';
import { stars } from './grounds';
import { box, disc, ground, line, lines, path } from './shapes';
import { sheet } from './sheets';
import { at, blue, type Drawings, faint, grey, orange, paper, sky, svg, white } from './svg';
import { badge, bubble, magnifier, page, phone, photo, sound, video } from './things';
import { letters, slogan, title } from './words';

/** A card that tells who someone is. */
const identity =
  box(76, 56, 9, sky) +
  at(-18, -6, disc(7.5, white)) +
  path('M-31 16c1-8 6-11 13-11s12 3 13 11z', white) +
  at(4, -9, lines([22, 22, 13], 9, 4, white));

/**
 * Both entries call their picture banner, so they have to stay separate sets; merged into one, the
 * second would replace the first. Naming the two keys in the type lets a caller reach each without
 * a check.
 */
export const accounts: Record<'phoneChange' | 'logoff', Drawings> = {
  phoneChange: {
    banner: banner(
      at(-44, 0, phone(at(0, 0, line('M-9 0v.1M0 0v.1M9 0v.1', faint, 5))), { opacity: 0.55 }) +
        line('M-11 0H10M3-7l7 7-7 7', blue, 4.5) +
        at(44, 0, phone(at(0, 0, badge('check', 'url(#green)', 9)))),
      { height: 114, left: '', right: '' },
    ),
  },
  logoff: {
    banner: banner(marked(identity, badge('exclamation', orange), 36, 22), {
      height: 114,
      size: 1.2,
      accent: '#FF8A3D',
    }),
  },
};

/**
 * Only the outlines: sniff draws each one in grey and in blue, and the key becomes the first part
 * of both names.
 */
const devices = {
  phone: { strokes: `${frame(6.5, 2.8, 11, 18.4, 2.8)}M10.8 17.8h2.4` },
  pad: { strokes: `${frame(4.2, 3, 15.6, 18, 2.8)}M10.5 17.8h3` },
  pc: { strokes: `${frame(3, 4, 18, 12.5, 2.8)}M8.5 20.3h7M12 16.5v3.8` },
};

/**
 * A window around 0, 0, painted from back to front. It reaches from -37 to 37, and the paper, 54
 * high and moved down by 6, starts at -21. That leaves a strip of 16 at the top whose middle is
 * -29, where the round buttons and the address field sit.
 */
const browser =
  box(104, 74, 9, sky) +
  at(0, 6, box(96, 54, 5, paper)) +
  at(-43, -29, disc(2.3, white)) +
  at(-35.5, -29, disc(2.3, white, 'fill-opacity=".7"')) +
  at(8, -29, box(66, 6.5, 3.25, white, 'fill-opacity=".35"')) +
  at(-24, 6, video(), { size: 0.52 }) +
  at(20, -6, photo(), { size: 0.36 }) +
  at(20, 19, sound('url(#violet)'), { size: 0.36 });

/**
 * Besides the slogan this holds two entries for each device, such as phone_inactive and
 * phone_active. flatMap removes just one level of nesting, so the pairs of name and picture that
 * fromEntries needs stay whole.
 */
export const sniff: Drawings = {
  slogan: svg(
    355,
    112,
    ground(355, 112, 'url(#pale)', 16),
    title('网页嗅探', { x: 18, baseline: 52, size: 24 }),
    slogan('打开网页，找出里面的素材', 16, 76, 12, white),
    at(276, 55, browser),
    at(322, 84, magnifier(), { size: 0.72 }),
    stars([208, 26, 13], [340, 22, 12]),
  ),
  ...Object.fromEntries(
    Object.entries(devices).flatMap(([name, glyph]) => [
      [`${name}_inactive`, icon(glyph, grey)],
      [`${name}_active`, icon(glyph, blue)],
    ]),
  ),
};

/**
 * In the search picture the shadow is first, then the pale bubble, the blue one and the magnifier,
 * each partly over what came before. Changing that order changes what is hidden.
 */
export const helpCenter: Drawings = {
  title: svg(
    184,
    76,
    title('帮助中心', { x: 4, baseline: 36, size: 28 }),
    slogan('您好，有问题都能在这里找到', 2, 60, 11.5, white),
  ),
  search: svg(
    143,
    92,
    at(66, 84, `<ellipse rx="52" ry="7" fill="url(#shade)"/>`),
    at(34, 34, bubble('url(#mist)', lines([0], 1, 0, white)), { size: 0.72, turn: -8 }),
    at(76, 46, bubble(sky, line('M-7-6a7.6 7.6 0 1 1 10.6 7C.9 4.2 0 5.4 0 8M0 16v.1', white, 5)), {
      size: 1.12,
    }),
    at(112, 66, magnifier(), { size: 0.72 }),
    stars([126, 22, 15], [14, 62, 11]),
  ),
};

/** A stamp on the corner of a row. */
const stamp = (text: string, color: string) =>
  svg(
    52,
    52,
    at(
      27,
      25,
      `${disc(22, color, 'fill-opacity=".08"')}${disc(22, 'none', `stroke="${color}" stroke-width="1.8"`)}${disc(18.5, 'none', `stroke="${color}" stroke-opacity=".5" stroke-dasharray="2.5 2.5"`)}${letters(text, 11, { y: 4, color, weight: 900 })}`,
      { turn: 16 },
    ),
  );

/**
 * Both stamps have the same rings and tilt and differ only in words and colour.
 */
export const feedback: Drawings = {
  pending: stamp('处理中', '#FF8A3D'),
  resolved: stamp('已解决', '#0FCA7B'),
};

/** The top of a sheet that explains; its close button stands at the right. */
const explained = (words: string, thing: string) =>
  sheet(76, title(words, { x: 20, baseline: 46, size: 23 }), at(268, 42, thing));

/**
 * The box lies around 0, 0, and a baseline 4.6 below that point brings the capitals to the middle
 * of its height.
 */
const format = (name: string, fill: string) =>
  box(40, 30, 8, fill) + letters(name, 12.5, { y: 4.6, color: white, weight: 900 });

/**
 * The middle card comes last, so it lies on top where the cards meet. At 1.1 it is 44 wide, from
 * -22 to 22, with the tilted ones centred 43 to either side.
 */
export const imageFormat: Drawings = {
  header: explained(
    '图片格式说明',
    at(-43, 2, format('PNG', 'url(#green)'), { turn: -10 }) +
      at(43, 3, format('GIF', orange), { turn: 10 }) +
      at(0, -4, format('JPG', sky), { size: 1.1 }),
  ),
};

export const imageGif: Drawings = {
  header: explained(
    '使用说明',
    at(0, -1, page(), { size: 0.82, turn: -6 }) +
      at(32, 6, bubble('url(#mist)', at(0, 0, line('M0-10V3M0 11v.1', blue, 6))), { size: 0.56 }),
  ),
};
