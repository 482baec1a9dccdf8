/*
 * Checks how dragged bands and drawn areas, given in points of the shown picture, become pixel
 * edges of the video, in the order top, bottom, left, right.
 */
import { expect, it } from 'vitest';
import { type BandPart, RemoverAreas } from './RemoverAreas';

const video = { width: 1000, height: 2000 };
/**
 * The picture is shown at a fifth of the video's size, so one point is 5 pixels.
 */
const open = (mode?: string) => new RemoverAreas(mode, () => ({ width: 200, height: 400 }));

it.each<[BandPart, number, number[]]>([
  ['whole', 0, [1500, 1900]],
  ['whole', 999, [1600, 2000]],
  ['top', -999, [0, 1900]],
  ['top', 999, [1800, 1900]],
  ['bottom', -999, [1500, 1600]],
])('sends the full-width band after dragging its %s by %i', (part, dy, edges) => {
  const areas = open('text');
  areas.dragBand(part, areas.band, dy);
  expect(areas.subAreas(video)).toEqual([[...edges, 0, 1000]]);
});

it('sends the drawn areas only in manual mode, limited to the picture', () => {
  const areas = open('unknown');
  const { draw, finishDrawing, moveTo } = areas.drawn;
  for (const [dx, dy] of [
    [-80, -80],
    [19, 100],
    [40, 20],
  ] as const) {
    // The second drawing is only 19 points wide and leaves no area, so `items[1]` below is the
    // third one.
    draw({ x: 50, y: 50 }, dx, dy);
    finishDrawing();
  }
  moveTo(areas.drawn.items[1]!.id, 999, 100);
  expect(areas.subAreas(video)).toBeUndefined();
  areas.setMode('manual');
  expect(areas.subAreas(video)).toEqual([
    [0, 250, 0, 250],
    [500, 600, 800, 1000],
  ]);
});
