/*
 * Checks that an exported video looks like its preview. Each test arranges something in a tool,
 * measures it on the page with `shownEdges`, exports, and compares with `exportedEdges`, which
 * finds the bright area in the saved file. Both give left, top, right and bottom in percent of the
 * picture, so preview and file may differ in size. This works only while the measured thing is
 * bright and the rest dark, hence the black and white videos. Each test opens its own tool, but
 * all share the page and the album.
 */
import { execFileSync } from 'node:child_process';
import { copyFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { turnUpright } from '../phone/host/album/turnUpright.ts';
import { locators } from './support/locators.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

let phone: OwnPhone;
let page: Page;

/**
 * Without a name, gives the album folder itself.
 */
const inAlbum = (name = '') => join(phone.folder, 'DCIM/Camera', name);
const ffmpeg = (...args: string[]) => execFileSync('ffmpeg', ['-v', 'error', ...args]);
const { button } = locators(() => page);
/**
 * Takes the last match, because the tests open one tool after another without going back, and an
 * earlier one may still be in the page.
 */
const part = (id: string) => page.getByTestId(id).last();

beforeAll(async () => {
  phone = await openOwnPhone({ user: '13800002501' });
  page = phone.page;
  ffmpeg('-f', 'lavfi', '-i', 'color=black:s=320x180:d=1', inAlbum('black.mp4'));
  ffmpeg('-f', 'lavfi', '-i', 'color=white:s=320x180:d=1', inAlbum('white.mp4'));
  // `turnUpright` gets a copy, so that black.mp4 stays in landscape for the collage.
  copyFileSync(inAlbum('black.mp4'), inAlbum('upright.mp4'));
  turnUpright(inAlbum('upright.mp4'));
  await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

/** Exports, and returns the edges of the bright area in the saved picture, in percent. */
async function exportedEdges(): Promise<number[]> {
  // The new file is recognised by comparing with this list, so exports of earlier tests don't
  // matter.
  const before = readdirSync(inAlbum());
  await button('导出').click();
  const toast = page.getByText('已保存到相册');
  await toast.waitFor();
  // Also waits for the toast to go, or the next export could take this one for its own and look
  // for the file too early.
  await toast.waitFor({ state: 'hidden' });
  const saved = inAlbum(readdirSync(inAlbum()).find((name) => !before.includes(name)));
  // Squeezes the first frame to 100 × 100 grey bytes, whatever its proportions, so that columns
  // and rows are percentages.
  const look = ['-frames:v', '1', '-vf', 'scale=100:100,format=gray', '-f', 'rawvideo', '-'];
  const bright = [...ffmpeg('-i', saved, ...look)].flatMap((grey, index) =>
    grey > 100 ? [index] : [],
  );
  // Byte 1234 is column 34 of row 12.
  const [xs, ys] = [bright.map((i) => i % 100), bright.map((i) => Math.floor(i / 100))];
  // Adds 1 to get the outer side of the last pixel: a fully bright picture gives 0, 0, 100, 100.
  // Without any bright pixel the values are infinite, and the comparison fails.
  return [Math.min(...xs), Math.min(...ys), Math.max(...xs) + 1, Math.max(...ys) + 1];
}

/** Returns the same edges for a view in the preview, with a tolerance of 2.5 %. */
async function shownEdges(view: Locator, picture: Locator) {
  // Both boxes are relative to the window, so the picture's corner is subtracted.
  const [inner, outer] = [(await view.boundingBox())!, (await picture.boundingBox())!];
  const [x, y] = [inner.x - outer.x, inner.y - outer.y];
  // `closeTo` accepts a difference below half of 10 to the power of minus the precision: with -0.7
  // that is 5.01 / 2, about 2.5. These are matchers, not numbers, so they belong in `toEqual`.
  return [
    x / outer.width,
    y / outer.height,
    (x + inner.width) / outer.width,
    (y + inner.height) / outer.height,
  ].map((share) => expect.closeTo(share * 100, -0.7));
}

it('places a watermark on a portrait video as in the preview', async () => {
  await openRoute(page, 'VideoAddWm');
  await button('upright.mp4').click();
  await page.getByPlaceholder('请输入水印文字').fill('国😀');
  // A triple click sends three clicks, so the watermark moves three steps.
  await button('向左移动').click({ clickCount: 3 });
  await page.getByText('横 72% · 纵 80%').waitFor();
  await page.getByRole('slider', { name: '大小' }).click();
  const shown = await shownEdges(part('watermark'), part('video-preview'));
  expect(await exportedEdges()).toEqual(shown);
  // Too long for its place, so that it begins further to the left.
  await page.getByPlaceholder('请输入水印文字').fill('国国国国国');
  await page.getByText('横 32% · 纵 80%').waitFor();
  const whole = await shownEdges(part('watermark'), part('video-preview'));
  expect(await exportedEdges()).toEqual(whole);
});

it('places the picture-in-picture window where it was dragged', async () => {
  await openRoute(page, 'VideoInPicture');
  await button('添加').click();
  await button('upright.mp4').click();
  await page.getByRole('tab', { name: '画中画视频' }).click();
  await button('添加').click();
  await button('white.mp4').click();
  await part('pip-window').hover();
  await page.mouse.down();
  // Pulls towards the window's left border, further than the picture-in-picture can go, so it must
  // stop at the edge.
  await page.mouse.move(0, 300, { steps: 5 });
  await page.mouse.up();
  const shown = await shownEdges(part('pip-window'), part('video-preview'));
  const saved = await exportedEdges();
  expect(saved).toEqual(shown);
  // Checked exactly, since the tolerance above would accept a gap of 2 %.
  expect(saved[0]).toBe(0);
});

it('fills a canvas with a colour picked from the video', async () => {
  await openRoute(page, 'VideoCanvas', { videoPath: inAlbum('white.mp4') });
  await button('1:1').click();
  // The canvas is still unfilled, so only the video is bright. If 320 × 180 fits the square's
  // width, it covers 56 % of the height, from about 22 to 78.
  const shown = await shownEdges(part('video-preview'), part('canvas'));
  expect(await exportedEdges()).toEqual(shown);

  await button('颜色填充').click();
  await button('取色').click();
  // Only closes the magnifier, not the tool.
  await page.keyboard.press('Escape');
  await button('取色').click();
  // Allows for small losses in the video's colours: #FEFEFE passes, but each channel must be at
  // least F0.
  await part('picked-color')
    .filter({ hasText: /#F.F.F./ })
    .waitFor();
  await page.getByText('确定').click();
  await part('magnifier').waitFor({ state: 'hidden' });
  // The bars have taken the picked white, so the bright area now reaches all four edges.
  expect(await exportedEdges()).toEqual([0, 0, 100, 100]);
});

it('replaces a collage cell from its sheet', async () => {
  // Both cells start black, so after the replacement only the first is bright.
  await openRoute(page, 'VideoGrid', { mediaPaths: [inAlbum('black.mp4'), inAlbum('black.mp4')] });
  await button('边框').click();
  await page.getByRole('slider', { name: '内框' }).click({ position: { x: 1, y: 10 } });
  await button('第1格').click();
  await button('替换').click();
  await button('white.mp4').click();
  // The cell must show the new video before it is measured and exported; with the black one there
  // would be no bright area.
  await button('第1格').locator('img[src*="white"]').waitFor({ state: 'attached' });
  const shown = await shownEdges(button('第1格'), part('canvas'));
  expect(await exportedEdges()).toEqual(shown);
});
