// @vitest-environment node
import '../testing/phone';
import { beforeAll, describe, expect, test, vi } from 'vitest';
import * as media from '..';
import { makeClip, makePicture } from '../testing/clips';
import { cacheDir } from '../testing/phone';
import { drawtext, quoteDrawtext } from './drawtext';
import { computeFullscreenWatermarkPositions } from './watermarkPositions';

// Tests the filter builders in two ways. Where the exact text matters, the built string is
// compared with a fixed one; elsewhere FFmpeg runs the filter on a short clip or picture, since a
// string can look right and still be rejected. Watermark layouts are checked by their coordinates
// and font size alone, without rendering.
vi.setConfig({ testTimeout: 120_000, hookTimeout: 120_000 });

const fields = [
  'brightness',
  'contrast',
  'saturation',
  'sharpen',
  'temperature',
  'tint',
  'vignette',
  'highlights',
  'shadows',
  'grain',
  'glow',
  'fade',
  'exposure',
] as (keyof media.ColorAdjustments)[];
/**
 * Fills every field with `others` before applying `change`: `adjusted({}, 40)` sets all of them to
 * 40, and `adjusted({ grain: -1 })` leaves the rest at 0, where they add no filter.
 */
const adjusted = (change: Partial<media.ColorAdjustments>, others = 0) => {
  const all = Object.fromEntries(fields.map((field) => [field, others]));
  return media.buildManualAdjustmentFilter({ ...(all as typeof change), ...change } as never);
};

// In the manual case, brightness 50 gives 0.5 / 2 = 0.250. Sharpen -5 gives a blur of 0.05 * 4.4 =
// 0.22, raised to the minimum of 0.35, and grain 1 rounds 0.25 down to 0. The filters follow the
// order of the builders, not that of the argument. For the border of 50, the line is 10% of it, 5
// pixels, so it starts at 45 and spans 1920 + 2 * 5 = 1930.
test.each([
  [
    media.buildPresetFilterCommand('eq=brightness=0.05:contrast=0.95:saturation=1.05'),
    'hue=s=1.05,colorlevels=romin=0.050:gomin=0.050:bomin=0.050,colorlevels=romin=0.008:gomin=0.008:bomin=0.008:romax=0.992:gomax=0.992:bomax=0.992',
  ],
  [
    media.buildPresetFilterCommand('hflip,eq=saturation=0:contrast=1.2:gamma=2,eq=contrast=1'),
    'hflip,hue=s=0.00,colorlevels=rimin=0.030:gimin=0.030:bimin=0.030:rimax=0.970:gimax=0.970:bimax=0.970',
  ],
  [media.buildPresetFilterCommand('curves=vintage'), 'curves=vintage'],
  [adjusted({ vignette: -50, grain: -1 }), null],
  [
    adjusted({ grain: 1, brightness: 50, sharpen: -5 }),
    'colorlevels=romin=0.250:gomin=0.250:bomin=0.250,gblur=sigma=0.35,noise=alls=0:allf=t',
  ],
  [
    media.buildVideoBorderFilter({ type: 'frame', width: 50, color: '#FF0000' }, 1920, 1080),
    'pad=2020:1180:50:50:#FF0000,drawbox=x=45:y=45:w=1930:h=1090:color=#000000:t=5',
  ],
])('%s', (built, expected) => expect(built).toBe(expected));

test('drawtext draws special characters as typed', async () => {
  // Holds the characters that mean something to one of FFmpeg's parsers, among them both kinds of
  // quotes, "%{", a backslash at the end and a line break.
  const text = `a:b,c;d[e]'f"\\g %{pts} 100%\n \t水印'\\`;
  const picture = await makePicture('blank.png', '640x200');
  const file = `${cacheDir}/typed.txt`;
  await media.writeFile(file, text);
  const quoted = drawtext(text, { fontsize: 24, x: 5, y: 5 });
  // Reading the text from a file with expansion turned off bypasses all quoting, which makes this
  // picture the reference.
  const asFile = `textfile=${file}:expansion=none`;
  // The first two filters differ only in where the text comes from, so their pictures must match
  // to the byte. "null" passes the picture through unchanged.
  const filters = [quoted, quoted.replace(`text=${quoteDrawtext(text)}`, asFile), 'null'];
  const [drawn, expected, blank] = await Promise.all(
    filters.map(async (filter, index) => {
      // The three runs overlap, so each needs an output file of its own.
      const path = `${cacheDir}/drawn_${index}.png`;
      await media.execute(['-i', picture, '-vf', filter, '-y', path]);
      return media.getMD5(path);
    }),
  );
  expect(drawn).toBe(expected);
  // Equal pictures prove nothing if neither shows a text, hence the comparison with the blank one.
  expect(drawn).not.toBe(blank);
});

test.each(['grid', 'random', 'diagonal'])('watermarks (%s) keep the centre free', (layout) => {
  const points = computeFullscreenWatermarkPositions({
    layout,
    density: 5,
    avoidCenter: true,
    width: 400,
    height: 400,
    avoidRadiusRefMin: 300,
    textForRandomSeed: '水印',
  });
  // Guards the loop below, which would pass without checking anything if the layout were empty.
  expect(points.length).toBeGreaterThan(12);
  for (const { x, y } of points) {
    // The centre of a 400×400 picture is at (200, 200).
    expect(Math.hypot(x - 200, y - 200)).toBeGreaterThanOrEqual(45);
    expect(Math.min(x, y, 400 - x, 400 - y)).toBeGreaterThanOrEqual(24);
  }
});

test.each([
  [640, 360, 24],
  [2160, 3840, 72],
])('full-screen marks on %i×%i are visible', (width, height, fontSize) => {
  const mark = { text: '水印', density: 3, avoidCenter: true };
  expect(media.layOutFullscreenWatermark(mark, width, height)).toMatchObject({ fontSize });
});

describe('FFmpeg accepts', () => {
  let inputPath: string;
  let imagePath: string;
  // The table of cases below is built before this hook runs. It can therefore hold finished
  // filters, but the paths must be read inside the tests.
  beforeAll(async () => {
    inputPath = await makeClip('plain.mp4', { duration: 1 });
    imagePath = await makePicture('mark.jpg');
  });

  // The text has a colon, a percent sign and quotes, which need escaping. Red is not a grey, so
  // `inTrueColors` puts a conversion to RGB before a filter that gets this colour.
  const mark = { text: "水印: 50% 'A'", fontSize: 30, color: '#FF0000', opacity: 50 };
  const custom = { position: 'custom', customX: 0.1, customY: 0.1 };
  const box = { hasBackground: true, backgroundColor: '#000000' };
  const ways = [
    'left-to-right',
    'top-to-bottom',
    'top-left-to-bottom-right',
    'top-right-to-bottom-left',
    'random',
    'loop-float',
  ];
  const border = { width: 10, color: '#00FF00' };

  test.concurrent.each([
    ['a text', media.buildTextWatermarkFilter({ ...mark, ...custom, ...box }, 320, 240)],
    [
      'a text at an edge',
      media.buildTextWatermarkFilter({ ...mark, ...custom, position: 'top-center' }, 320, 240),
    ],
    ...ways.map((trajectory) => [
      `a text that moves (${trajectory})`,
      media.buildFloatWatermarkFilter({ ...mark, speed: 1, trajectory }, 240),
    ]),
    ['all adjustments up', adjusted({}, 40)],
    ['all adjustments down', adjusted({}, -40)],
    ...(['solid', 'mirror', 'frame'] as const).map((type) => [
      `a border (${type})`,
      media.buildVideoBorderFilter({ ...border, type }, 320, 240),
    ]),
  ])('%s', async (name, filterCommand) => {
    // Builders return null or an empty string when there is nothing to draw, and such a case would
    // tell nothing about FFmpeg.
    expect(filterCommand).toBeTruthy();
    await media.applyVideoFilter({
      inputPath,
      outputPath: `${cacheDir}/${name}.mp4`,
      filterCommand,
    });
  });

  test('a full-screen watermark', async () => {
    const outputPath = `${cacheDir}/full.mp4`;
    const options = { ...mark, density: 2, rotation: 30, avoidCenter: true };
    const watermarkFilter = media.buildFullscreenWatermarkFilter(options, 320, 240);
    const job = { inputPath, outputPath, watermarkFilter, useComplexFilter: true };
    await media.addTextWatermark(job);
    // Without a width there is nothing to lay out, and the result is an empty string, not null.
    expect(media.buildFullscreenWatermarkFilter(options, 0, 240)).toBe('');
  });

  test('a rotated picture as a watermark', async () => {
    const watermarkFilter = media.buildImageWatermarkFilter(
      { ...custom, scale: 2, opacity: 80, rotation: 30, imageWidth: 320, imageHeight: 240 },
      ...([320, 240] as const),
    );
    const outputPath = `${cacheDir}/marked.mp4`;
    await media.addImageWatermark({ inputPath, imagePath, outputPath, watermarkFilter });
  });
});
