// Pictures for the landing pages of the tools.
import { noise, times } from '../../scenes/shapes.ts';
import { bold, centred, label, title } from './lettering.ts';
import { blue, dim, ink } from './palette.ts';
import { sceneShapes } from './scene.ts';
import { box, type Drawing, within } from './svg.ts';

/**
 * Several paths below contain 400 and 320 as plain numbers, so a new size means changing them too.
 */
const [WIDTH, HEIGHT] = [400, 320];

/**
 * A point x, y of the scene ends up at 4x, 4y - 40, so the picture shows 0 to 100 across and 10 to
 * 90 down.
 */
const sceneOf = (...what: Parameters<typeof sceneShapes>) =>
  `<g transform="translate(0 -40) scale(4)">${sceneShapes(...what)}</g>`;

const cuts = (path: string) => `<path d="${path}" stroke="#fff" stroke-width="5"/>`;
const caption = (text: string, x: number) =>
  box(64, 26, 13, '#0008', `x="${x}" y="14"`) + title(text, x + 32, 32, 14);
const watermarks = times(12, (i) =>
  title('@山海图志', (i % 3) * 150 + 20, 70 + Math.floor(i / 3) * 80, 22, '#fffb'),
).join('');
const marked = (scene: string) => `${scene}<g transform="rotate(-14 200 160)">${watermarks}</g>`;
const subtitle =
  box(300, 40, 6, '#0009', 'x="50" y="252"') + title('今天带大家去一个好地方', 200, 280, 22);

/** The left half shows the source, the right half the tool's result. */
const halves = (scene: string, spoiled: string) =>
  `${scene}<svg width="200" height="${HEIGHT}">${spoiled}</svg>${cuts('M200 0v320')}${caption('处理前', 14)}${caption('处理后', 322)}`;

/**
 * The 40 bars are centred on y. The height function is called twice for each of them, so it must
 * return the same value for the same i, or bars would leave the centre line.
 */
function track(name: string, y: number, colour: string, height: (i: number) => number): string {
  const bars = times(40, (i) =>
    box(4, height(i), 2, colour, `x="${96 + i * 7}" y="${y - height(i) / 2}"`),
  );
  return (
    box(368, 84, 14, '#F3F8FF', `x="16" y="${y - 42}"`) +
    title(name, 54, y + 6, 16, colour) +
    bars.join('')
  );
}
/**
 * The sine reaches zero about every 10 bars (3.2 times pi), which makes pauses as between words.
 */
const speech = (i: number) => 4 + 54 * Math.abs(Math.sin(i / 3.2)) * noise(i + 1);
const paper = box(WIDTH, HEIGHT, 0, '#fff');

/** Effects for a scene in an example. */
const looks = {
  plain: (scene) => scene,
  marked,
  // Blurring makes the edges partly transparent. The sharp scene underneath fills them.
  blurred: (scene) =>
    `${scene}<filter id="blur"><feGaussianBlur stdDeviation="4"/></filter><g filter="url(#blur)">${scene}</g>`,
  grey: (scene) =>
    `<filter id="grey"><feColorMatrix type="saturate" values="0"/></filter><g filter="url(#grey)">${scene}</g>`,
  // Ignores the finished scene and draws only its subject, on a chequered ground that stands for
  // transparency.
  cutOut: (_, clip) =>
    `<pattern id="checks" width="24" height="24" patternUnits="userSpaceOnUse"><path d="M0 0h12v24h12V12H0z" fill="#E3E7EE"/></pattern>${paper}${box(WIDTH, HEIGHT, 0, 'url(#checks)')}${sceneOf(clip, 'subject')}`,
  // halves draws its second argument over the left half of the scene, so it needs only what is
  // added: without a scene, marked gives just the watermarks.
  watermark: (scene) => halves(scene, marked('')),
  subtitle: (scene) => halves(scene, subtitle),
  captioned: (scene) => scene + subtitle,
  nine: (scene) => scene + cuts('M133 0v320M267 0v320M0 107h400M0 213h400'),
  three: (scene) =>
    scene +
    cuts('M133 0v320M267 0v320') +
    times(3, (i) => title(`0${i + 1}`, 67 + i * 133, 290, 36)).join(''),
  // The four thumbnails show sections of one scene, each 200 by 144. They start at 0, 60, 120 and
  // 180 from the left and alternately at 60 and 110 from the top, so that they look like different
  // shots.
  shots: (scene) =>
    scene +
    box(WIDTH, 84, 0, '#0009', 'y="236"') +
    times(
      4,
      (i) =>
        `<svg x="${10 + i * 97}" y="246" width="89" height="64" viewBox="${i * 60} ${60 + (i % 2) * 50} 200 144">${scene}</svg>`,
    ).join(''),
  // The first and third track use the noise with the same offset, i + 50, so the source looks like
  // a mix of the other two.
  separation: () =>
    paper +
    track('原声', 62, dim, (i) => 14 + speech(i) * 0.7 + 10 * noise(i + 50)) +
    track('人声', 160, blue, speech) +
    track('伴奏', 258, '#7C6BFF', (i) => 12 + 26 * noise(i + 50)),
  denoising: () =>
    paper +
    track('降噪前', 108, dim, (i) => Math.max(speech(i), 20 + 14 * noise(i + 50))) +
    track('降噪后', 212, blue, speech),
} satisfies Record<string, (scene: string, clip?: string) => string>;

export type Look = keyof typeof looks;

/**
 * An unknown or missing look gives the plain scene.
 */
const exampleOf = (clip?: string, look = '') =>
  (Object.hasOwn(looks, look) ? looks[look as Look] : looks.plain)(sceneOf(clip), clip);

export const entranceDrawings = {
  entranceGround: {
    width: 375,
    height: 812,
    draw: () =>
      `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#CFE4FF"/><stop offset=".55" stop-color="#F2F7FF"/></linearGradient>${box(375, 812, 0, 'url(#sky)')}<g fill="#fff" opacity=".35"><circle cx="350" cy="130" r="90"/><circle cx="10" cy="230" r="60"/></g>`,
  },
  entranceTitle: {
    width: 343,
    height: 84,
    draw: ({ text = '', note = '' }) =>
      label(text, 171.5, 40, 30, ink, `${centred} font-weight="900"`) +
      label(note, 171.5, 72, 14, blue, centred),
  },
  entranceTip: {
    width: 311,
    height: 24,
    draw: ({ text = '' }) => label(text, 155.5, 17, 12, dim, centred),
  },
  example: { width: WIDTH, height: HEIGHT, draw: ({ clip, look }) => exampleOf(clip, look) },
  exampleThumbnail: {
    width: 65,
    height: 66,
    // The scene shrinks to 82.8 by 66.2. Moving it left by 9 cuts off about the same on both sides
    // of the 65 that are visible.
    draw: ({ clip, on }) =>
      within(65, 66, 14, `<g transform="translate(-9) scale(.207)">${sceneOf(clip)}</g>`) +
      box(62, 63, 11, 'none', `x="1.5" y="1.5" stroke="${on ? blue : '#fff'}" stroke-width="3"`),
  },
  /** Title of a resulting sound. */
  trackTitle: {
    width: 119,
    height: 28,
    draw: ({ text = '' }) =>
      [10, 18, 13]
        .map((height, index) =>
          box(3, height, 1.5, blue, `x="${index * 5}" y="${14 - height / 2}"`),
        )
        .join('') + label(text, 20, 20, 17, ink, bold),
  },
} satisfies Record<string, Drawing>;
