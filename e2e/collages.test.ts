/*
 * These tests make picture collages from plain red and blue images and check the results by
 * reading pixels of the exported files. The setup creates the two 450×200 pictures in the phone's
 * album and grants the permission that the app will ask for. The tests share this one phone and
 * page, so each opens the route it needs instead of relying on where the previous one stopped.
 * Flat colours are enough to tell which picture ended up in which place.
 */
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';
import { drag, exportAndLeave, ffmpeg, pixels, sizeOf } from './support/tools.ts';

let phone: OwnPhone;
let page: Page;

const inAlbum = (name: string) => join(phone.folder, 'DCIM/Camera', name);
const { button } = locators(() => page);

/** Returns the bright channels at a position given in fractions, e.g. "rgb" for white. */
function colorAt(file: string, x: number, y: number): string {
  // Crops a single pixel, then keeps the letters of the channels above 160. Blue (0, 0, 255) gives
  // "b", red gives "r" and white gives "rgb".
  const pixel = pixels(file, `crop=1:1:iw*${x}:ih*${y}`);
  return [...'rgb'].filter((_, channel) => pixel[channel]! > 160).join('');
}

beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  for (const color of ['red', 'blue']) {
    ffmpeg(
      '-f',
      'lavfi',
      '-i',
      `color=${color}:s=450x200`,
      '-frames:v',
      '1',
      inAlbum(`${color}.png`),
    );
  }
  await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

it('exports a collage with a replaced cell in the displayed size', async () => {
  await openRoute(page, 'ImageGridFixed');
  for (const name of ['red.png', 'blue.png']) await page.getByRole('checkbox', { name }).click();
  await page.getByText(/确定/).click();
  // A drag by 0 is a tap, which selects the cell, so the next press on a picture replaces its
  // content.
  await drag(button('第1格'), [0.5, 0.5], 0);
  await button('blue.png').click();
  // The first cell starts red and the second blue. As soon as all pictures in the sheet share one
  // source, the replacement has been drawn.
  const pictures = page.getByTestId('sheet').locator('img');
  await expect
    .poll(
      async () =>
        new Set(await pictures.evaluateAll((all) => all.map((one) => one.getAttribute('src'))))
          .size,
    )
    .toBe(1);
  const told = await page.getByText(/^输出尺寸/).textContent();
  const [file = ''] = await exportAndLeave(phone);
  expect([`输出尺寸 ${sizeOf(file)}`, colorAt(file, 0.5, 0.25)]).toEqual([told, 'b']);
});

it('scrolls to the selected layout for nine pictures', async () => {
  await openRoute(page, 'ImageGridFixed', { imagePaths: Array(9).fill(inAlbum('red.png')) });
  const layout = button('九宫格');
  const rightEdge = () => layout.evaluate((tile) => tile.getBoundingClientRect().right);
  await expect.poll(rightEdge).toBeLessThanOrEqual(page.viewportSize()!.width);
  await button('返回').click();
});

it('asks before it drops pictures that were moved, not merely tapped', async () => {
  const imagePaths = [inAlbum('red.png'), inAlbum('blue.png')];
  // With 0 the picture is only tapped, and going back must work without a question. With 20 it has
  // moved, so the dialog has to be confirmed first.
  for (const dx of [0, 20]) {
    await openRoute(page, 'ImageGrid', { imagePaths });
    await drag(page.getByLabel('图片1'), [0.5, 0.5], dx);
    await button('返回').click();
    if (dx) await button('确定').click();
    await button('返回').waitFor({ state: 'hidden' });
  }
});

it('saves three covers with numbers in the selected style', async () => {
  await openRoute(page, 'ImageThreeCover', { imagePath: inAlbum('red.png') });
  await button('序号').click();
  await button('样式5').click();
  const files = await exportAndLeave(phone);
  // The 450 pixels of width are split among three covers of 150, and the height stays 200.
  expect(files.map(sizeOf)).toEqual(Array(3).fill('150×200'));
  // In this style, the digit is on a white disc that doesn't cover the corner.
  expect([colorAt(files[0]!, 0.44, 0.865), colorAt(files[0]!, 0.38, 0.78)]).toEqual(['rgb', 'r']);
  // The cropped area surrounds the digit, around x 66 and y 173. Three different contents mean
  // that no two covers show the same number.
  expect(new Set(files.map((file) => `${pixels(file, 'crop=20:24:65:161')}`)).size).toBe(3);
});
