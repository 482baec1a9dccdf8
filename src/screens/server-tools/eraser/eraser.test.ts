/*
 * Tests the controller together with its drawing, without rendering anything. Touches go in as
 * positions on the canvas, and the resulting marks, mask paths and history steps are compared. The
 * server request and the media functions are mocked, and a spy stands in for the confirmation
 * modal. The expected numbers rest on the picture and canvas sizes set in open.
 */
import { expect, it, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';
import { Session } from '@/services/user/session';
import type { ToolId } from './constants';
import { ImageWMController } from './ImageWMController';
import { pathOf } from './marks';

// A web URL, so saving the erased picture takes the path through withDownloaded.
vi.mock('./removeObjects', () => ({ removeObjects: async () => 'https://host/erased.png' }));
vi.mock('@/media', () => ({
  WorkFiles: class {},
  // Doesn't call the function it is given, so saveToAlbum isn't needed in this mock.
  withDownloaded: async () => {},
  getSourceFormat: () => 'png',
}));

type Way = [x: number, y: number][];

/** A picture of 1080 × 1080 pixels, displayed 360 points wide between two bars of 100 points. */
function open() {
  const controller = new ImageWMController('file:///photo.jpg');
  const { drawing } = controller;
  // The scale is max(1080 / 360, 1080 / 560) = 3 pixels per point, so the canvas position (10,
  // 110) becomes the pixel ((10 - 0) × 3, (110 - 100) × 3) = (30, 30).
  drawing.layOut({ width: 360, height: 560 });
  drawing.setNaturalSize({ width: 1080, height: 1080 });
  function draw(tool: ToolId, [first, ...rest]: Way) {
    drawing.setTool(tool);
    drawing.start({ x: first![0], y: first![1] });
    for (const [x, y] of rest) drawing.move({ x, y });
    controller.finishTouch();
  }
  return { controller, draw };
}

// biome-ignore format: a table
it.each<[string, ToolId, Way, object[]]>([
  ['a stroke, in pixels', 'brush', [[10, 110], [20, 120]], [{ d: 'M30.0 30.0L60.0 60.0', strokeWidth: 60 }]],
  ['a stroke that leaves the picture', 'brush', [[10, 110], [400, 0]], [{ d: 'M30.0 30.0L1080.0 0.0', strokeWidth: 60 }]],
  ['a stroke from beside the picture', 'brush', [[10, 50], [20, 200], [30, 200]], []],
  ['a tap', 'brush', [[10, 110]], []],
  ['a lasso of two points', 'lasso', [[10, 110], [90, 190]], []],
  ['a rectangle of 10 points', 'rect', [[0, 100], [10, 200]], []],
  ['a rectangle drawn backwards', 'rect', [[11, 111], [-5, 90]], [{ d: 'M33.0 33.0L0.0 33.0L0.0 0.0L33.0 0.0 Z' }]],
])('draws the mask of %s', (_, tool, way, paths) => {
  const { controller, draw } = open();
  draw(tool, way);
  // A new canvas size must not change finished marks, because they are kept in pixels.
  controller.drawing.layOut({ width: 360, height: 300 });
  expect(controller.marks.map(pathOf)).toEqual(paths);
});

it('the eraser splits a stroke, but removes other shapes completely', () => {
  const { controller, draw } = open();
  draw(
    'brush',
    [0, 40, 100, 160, 200].map((x) => [x, 200]),
  );
  draw('lasso', [
    [110, 300],
    [200, 300],
    [200, 350],
  ]);
  draw('rect', [
    [105, 390],
    [200, 450],
  ]);
  draw('rect', [
    [115, 390],
    [200, 450],
  ]);
  // The eraser moves down along x = 100. The rectangles start 5 and 15 points beside it, one
  // within its reach and one beyond.
  draw('eraser', [
    [100, 200],
    [100, 300],
    [100, 400],
  ]);
  // Dividing by 3 turns pixels back into points. x needs no offset, because the bars are above and
  // below the picture.
  const left = controller.marks.map(({ tool, points }) => [tool, points.map(({ x }) => x / 3)]);
  expect(left).toEqual([
    ['brush', [0, 40]],
    ['brush', [160, 200]],
    ['rect', [115, 200]],
  ]);
});

it('undoes an erasure, and asks before closing with unsaved changes or exporting marked areas', async () => {
  // Doesn't call onConfirm, so a question is counted but never confirmed.
  const asked = vi.fn(() => () => {});
  drawOverlaysWith({ showConfirmModal: asked });
  // The erase returns early unless checkLogin passes.
  Session.shared().setUserInfo({ user_code: 'U' });
  const { controller, draw } = open();
  const step = () => [controller.imageUri, controller.marks.length];
  expect(controller.beforeBack()).toBe(false);
  draw('rect', [
    [0, 100],
    [50, 150],
  ]);
  await controller.erase(async () => 'mask');
  expect([...step(), controller.beforeBack()]).toEqual(['https://host/erased.png', 0, true]);
  // No marks are left after the erase, so this saves without a question.
  await controller.save();
  expect(controller.beforeBack()).toBe(false);

  controller.undo();
  expect([...step(), controller.beforeBack()]).toEqual(['file:///photo.jpg', 1, true]);
  draw('rect', [
    [100, 100],
    [150, 150],
  ]);
  // The new rectangle takes the place of the undone erase, so nothing is left to redo.
  expect([...step(), controller.canRedo]).toEqual(['file:///photo.jpg', 2, false]);
  // One question from beforeBack after the erase and one after the undo.
  expect(asked).toHaveBeenCalledTimes(2);
  await controller.save();
  // Marked areas make save ask first, and without a confirmation no saving starts.
  expect([asked.mock.calls.length, controller.activity]).toEqual([3, undefined]);
});
