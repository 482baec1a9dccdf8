/*
 * Draws the choices of aspect ratio in two styles: filled frames for a canvas, in a normal and a
 * chosen state, and line icons for a video. Both turn a table of names and sizes into pictures
 * through frame, so a new ratio is one more row in a table.
 */
import { frame, glyphs, icon, strokesOf } from './glyphs';
import { path } from './shapes';
import { at, blue, type Drawings, svg } from './svg';

type Size = [width: number, height: number];

/**
 * Rounded sizes in points, with no side above 53. A width of 53 at 2.35 to 1 would be 22.6 high
 * and is given as 23.
 */
const shapes: Record<string, Size> = {
  original: [33, 33],
  '9_16': [30, 53],
  '16_9': [53, 30],
  '1_1': [33, 33],
  '4_3': [41, 31],
  '3_4': [31, 41],
  '5_8': [33, 52],
  '2_1': [53, 27],
  '2_35_1': [53, 23],
  '1_85_1': [53, 29],
};

const canvas = (name: string, [width, height]: Size, isChosen: boolean) => {
  const color = isChosen ? blue : '#9AA5B5';
  const fill = isChosen ? '#EAF3FF' : '#F5F7FA';
  // Only the original ratio carries a picture sign. Scaled by 0.833 the sign is 20 wide, and 6.5
  // on both sides makes up the 33 of its frame.
  const own =
    name === 'original' ? at(6.5, 6.5, strokesOf(glyphs.picture, color), { size: 0.833 }) : '';
  // The frame is inset by 1, and half of the 1.6 outline needs 0.8, so the line stays inside the
  // canvas.
  return svg(
    width,
    height,
    path(frame(1, 1, width - 2, height - 2, 5), fill, `stroke="${color}" stroke-width="1.6"`),
    own,
  );
};

/**
 * Each size gives two pictures of the same name, told apart by the folder before the slash.
 */
export const canvasRatios: Drawings = Object.fromEntries(
  Object.entries(shapes).flatMap(([name, size]) => [
    [`ratio_normal/${name}`, canvas(name, size, false)],
    [`ratio_selected/${name}`, canvas(name, size, true)],
  ]),
);

/**
 * Sizes on the 24-point grid. Half of each is taken from 12 to centre it: 18.4 by 10.4 starts at
 * 2.8 and 6.8.
 */
const sides: Record<string, Size> = {
  icon_169: [18.4, 10.4],
  icon_916: [10.4, 18.4],
  icon_11: [15, 15],
  icon_43: [17.6, 13.2],
  icon_34: [13.2, 17.6],
};

export const videoRatios: Drawings = {
  icon_zidong: icon(glyphs.autoRatio),
  ...Object.fromEntries(
    Object.entries(sides).map(([name, [width, height]]) => [
      name,
      icon({ strokes: frame(12 - width / 2, 12 - height / 2, width, height, 2.4) }),
    ]),
  ),
};
