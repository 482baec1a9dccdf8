/*
 * Turns glyphs into tables of finished icons, where each key is a picture's name and each value
 * its drawing. `iconsOf` draws a whole table in one colour and `pairs` draws every glyph twice,
 * for two states, while pictures with a size, stroke or background of their own are written out
 * with `icon` or `svg`. The tables are put together by spreading, so a key that comes twice keeps
 * its last drawing. Everything is computed once, when the module loads.
 */
import { type Glyph, glyphs, icon, ring, strokesOf } from './glyphs';
import { disc, line, path } from './shapes';
import { at, blue, type Drawings, grey, ink, svg, white } from './svg';
import { badge, song, stack } from './things';

/**
 * Keeps the keys and passes only the colour on, so size and stroke width are the defaults of
 * `icon`. An entry that needs others can't go through here.
 */
const iconsOf = (table: Record<string, Glyph>, color = ink): Drawings =>
  Object.fromEntries(Object.entries(table).map(([name, glyph]) => [name, icon(glyph, color)]));

/**
 * Joins each name with both suffixes: `brush` with `_off` and `_on` becomes `brush_off` in the
 * first colour and `brush_on` in the second. The suffixes have to differ, or the second icon would
 * replace the first.
 */
const pairs = (
  table: Record<string, Glyph>,
  [off, offColor]: [name: string, color: string],
  [on, onColor]: [name: string, color: string],
): Drawings =>
  Object.fromEntries(
    Object.entries(table).flatMap(([name, glyph]) => [
      [name + off, icon(glyph, offColor)],
      [name + on, icon(glyph, onColor)],
    ]),
  );

/** The chosen tool stands white on a blue disc. */
export const imageWm: Drawings = {
  ...pairs(
    {
      brush: glyphs.brush,
      rect: glyphs.rectangle,
      lasso: glyphs.lasso,
      eraser: glyphs.eraser,
    },
    ['_off', ink],
    ['_on', white],
  ),
  ...iconsOf({ redo: glyphs.redo, reset: glyphs.reset, compare: glyphs.compare }),
};

/**
 * Gives `vertical_0`, `vertical_1`, `horizontal_0` and `horizontal_1`, grey for 0 and blue for 1.
 */
export const imageSplice = pairs(
  { vertical: glyphs.splice, horizontal: glyphs.spliceAcross },
  ['_0', grey],
  ['_1', blue],
);

export const videoFilter = iconsOf({
  brightness: glyphs.brightness,
  contrast: glyphs.contrast,
  saturation: glyphs.saturation,
  sharpen: glyphs.sharpen,
  temperature: glyphs.temperature,
  tint: glyphs.tint,
  vignette: glyphs.vignette,
  highlights: glyphs.highlights,
  shadows: glyphs.shadows,
  grain: glyphs.grain,
  glow: glyphs.glow,
  exposure: glyphs.exposure,
  fade: glyphs.fade,
});

/**
 * The keys are the pictures' names and need not match the glyphs: `trim` shows the scissors.
 * `brightness` and `sharpen` use the same glyphs as in `videoFilter`, so redrawing one changes
 * both tables.
 */
export const videoOriginal = iconsOf({
  brightness: glyphs.brightness,
  md5: glyphs.md5,
  mute: glyphs.mute,
  frame_interpolation: glyphs.interpolation,
  smart_border: glyphs.border,
  blur: glyphs.blur,
  reverse: glyphs.reverse,
  trim: glyphs.scissors,
  sharpen: glyphs.sharpen,
  mirror: glyphs.flipHorizontal,
  high_bitrate: glyphs.highBitrate,
  speed: glyphs.speed,
});

const bulb = 'M9.3 16.5c0-2.2-3-3.4-3-7a5.7 5.7 0 0 1 11.4 0c0 3.6-3 4.8-3 7zM10 20.3h4';

/**
 * One call of `iconsOf` has one colour, hence two spreads. In `icon_bg` the stack sits left of and
 * below the middle of the 80 square, because its back card and sparkle reach out to the right and
 * the top.
 */
export const videoGrid: Drawings = {
  ...iconsOf({
    icon_blend: glyphs.blend,
    icon_border: glyphs.border,
    icon_flip_horizontal: glyphs.flipHorizontal,
    icon_flip_vertical: glyphs.flipVertical,
    icon_layout: glyphs.layout,
    icon_image_layout: glyphs.mosaicLayout,
    icon_proportion: glyphs.ratio,
    icon_replace: glyphs.replace,
    icon_rotate: glyphs.rotate,
    icon_direction: glyphs.arrowsToCorner,
    icon_shear: glyphs.scissors,
  }),
  // Heads of cards.
  ...iconsOf(
    { icon_image: glyphs.picture, icon_music: glyphs.music, icon_transition: glyphs.transition },
    blue,
  ),
  icon_bg: svg(80, 80, at(36.5, 45, stack(song), { size: 1.05 })),
  // On the buttons that pick from the album or from the files.
  icon_photo: icon(glyphs.picture, blue, 20, 1.9),
  icon_folder: icon(glyphs.folder, blue, 20, 1.9),
  icon_tip: icon({ strokes: bulb }, '#FF8A3D', 14, 2.2),
};

/**
 * `location` takes the folder and `gps` the pin, which is easy to mix up when adding an entry.
 */
export const imageExif: Drawings = {
  ...iconsOf(
    {
      basic: glyphs.page,
      camera: glyphs.camera,
      shooting: glyphs.shutter,
      location: glyphs.folderDown,
      gps: glyphs.pin,
      thumbnail: glyphs.thumbnail,
      other: glyphs.more,
      export_param: glyphs.adjust,
      format_desc: glyphs.info,
    },
    blue,
  ),
  tip: icon({ strokes: bulb }, '#FF8A3D'),
};

/**
 * Six hues at 60 degrees each fill the circle; another number of them needs another wedge and
 * another step in `slice`.
 */
const hues = ['#FF5621', '#FF8A3D', '#FFC53D', '#0FCA7B', '#2388FF', '#7C6BFF'];
/**
 * The wedge runs from the top, 0, -15, to 12.99, -7.5, which is 15 × sin 60° and 15 × cos 60°. Hue
 * number i is turned by i × 60 degrees, so the third starts at 120.
 */
const slice = hues
  .map((hue, i) => at(0, 0, path('M0 0V-15A15 15 0 0 1 12.99-7.5z', hue), { turn: i * 60 }))
  .join('');

/**
 * In `color_picker` the white disc covers the hub of the wheel to carry the plus. In
 * `color_eyedropper` the glyph is scaled by 0.875 and moved by 5.5, which puts its coordinate 12
 * at 12 × 0.875 + 5.5 = 16, the middle of the picture.
 */
export const videoCanvasTools: Drawings = {
  ...iconsOf({
    tool_blur: glyphs.blur,
    tool_color: glyphs.palette,
    sheet_close: glyphs.cross,
  }),
  sheet_confirm: icon(glyphs.check, blue, 24, 2.2),
  blur_none: icon(glyphs.none, grey),
  color_picker: svg(
    32,
    32,
    at(16, 16, `${slice}${disc(8, white)}${line('M0-4V4M-4 0H4', ink, 1.9)}`),
  ),
  // A blue disc shines through while a colour is being picked.
  color_eyedropper: svg(
    32,
    32,
    at(16, 16, disc(15.2, 'none', 'stroke="#C9D2E0" stroke-width="1.4"')),
    at(5.5, 5.5, strokesOf(glyphs.eyedropper, ink, 1.8), { size: 0.875 }),
  ),
};

/**
 * The divisor 2.4 is twice the 1.2 by which `badge` widens its rim. For size 20 the radius is 8.33
 * and the rim 10, so it just touches the picture's edge; a wider rim in `badge` would be cut off
 * here.
 */
const chosen = (size: number) =>
  svg(size, size, at(size / 2, size / 2, badge('check', blue, size / 2.4)));

/**
 * The empty ring reaches 8.6 + 0.75 = 9.35 from the centre with its stroke, so it fits the same 20
 * square as `chosen(20)` and the mark keeps its place when it changes.
 */
export const imageThreeCoverTools: Drawings = {
  ...iconsOf({
    icon_grid: glyphs.nine,
    icon_number: glyphs.number,
    icon_border: glyphs.border,
    icon_ratio: glyphs.ratio,
    icon_reset: glyphs.reset,
  }),
  icon_selected: chosen(20),
  icon_unselected: svg(
    20,
    20,
    path(ring(10, 10, 8.6), white, 'stroke="#B4BCC8" stroke-width="1.5"'),
  ),
};

/**
 * `unselected` differs from the ring in `imageThreeCoverTools`: a quarter-dark filling and a white
 * stroke keep it visible on light and dark photos alike.
 */
export const mediaPicker: Drawings = {
  item_video: icon(
    {
      strokes: 'M15.8 10.6l3.9-2.4a1 1 0 0 1 1.5.9v5.8a1 1 0 0 1-1.5.9l-3.9-2.4',
      solid: 'M5.8 6h7a3 3 0 0 1 3 3v6a3 3 0 0 1-3 3h-7a3 3 0 0 1-3-3V9a3 3 0 0 1 3-3z',
    },
    white,
    14,
    2.2,
  ),
  selected: chosen(20),
  // Over any photo.
  unselected: svg(
    20,
    20,
    path(ring(10, 10, 8.6), ink, `fill-opacity=".25" stroke="${white}" stroke-width="1.6"`),
  ),
  up_arrow: icon({ strokes: 'M5 15.5l7-7 7 7' }, ink, 12, 3),
  album_select: icon(glyphs.check, blue, 18, 2.8),
};

export const videoGif: Drawings = { down_arrow: icon(glyphs.down, ink, 14, 2.6) };
