/*
 * Runs the crop, mosaic and GIF tools on small pictures that ffmpeg generates in the phone's
 * album. A test opens a tool by its route, works on the picture with the mouse, saves, and then
 * inspects the resulting file instead of the preview. The pictures are made once in beforeAll and
 * shared, so a test that destroys its input works on a copy.
 */
import { copyFileSync, readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';
import { drag, ffmpeg, pixels, sizeOf } from './support/tools.ts';

let phone: OwnPhone;
let page: Page;

/**
 * The first picture has vertical stripes 8 pixels wide: columns 0 to 7 are black, 8 to 15 are
 * white, and so on. The sides of all three differ, so a mixed-up width and height shows in the
 * result.
 */
const pictures = {
  'stripes.png': 'color=s=1601x901,format=gray,geq=255*mod(trunc(X/8)\\,2)',
  'red.jpg': 'color=red:s=640x480',
  'blue.webp': 'color=blue:s=300x500',
};

const inAlbum = (name: string) => join(phone.folder, 'DCIM/Camera', name);
const { button } = locators(() => page);

/**
 * Presses the save button, waits for a file with this prefix and leaves the tool. The prefix has
 * to be new to the album, since an older file with it would be found at once.
 */
async function save(buttonName: string, prefix: string): Promise<string> {
  await button(buttonName).click();
  const find = () => readdirSync(inAlbum('')).find((name) => name.startsWith(prefix));
  await expect.poll(find).toBeDefined();
  await button('返回').click();
  return inAlbum(find()!);
}

beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  for (const [name, source] of Object.entries(pictures)) {
    ffmpeg('-f', 'lavfi', '-i', source, '-frames:v', '1', inAlbum(name));
  }
});
afterAll(() => phone.close());

it('crops a picture to the displayed size', async () => {
  await answerNext(page, 'permission', 'granted');
  await openRoute(page, 'ImageClip');
  await button('stripes.png').click();
  await button('旋转').click();
  // Turned upright, the picture is 901×1601. The frame starts at 80% of each side: 720.8 and
  // 1280.8, rounded to 721×1281.
  await page.getByText('721×1281').waitFor();
  await drag(page.getByTestId('crop-mr'), [0.5, 0.5], -60);
  // Moving the right edge inwards may change only the width, so the pattern wants 100 to 699
  // pixels beside the same height. The file must then have exactly the size that was displayed.
  const told = await page.getByText(/^[1-6]\d\d×1281$/).textContent();
  expect(sizeOf(await save('导出', 'cropped_image'))).toBe(told);
});

it('blurs tapped and painted areas at full resolution, up to the edge', async () => {
  await openRoute(page, 'ImageMosaic', { imagePath: inAlbum('stripes.png') });
  const canvas = page.getByTestId('mosaic-canvas');
  await drag(canvas, [0.01, 0.2], 100);
  await drag(canvas, [0.5, 0.5], 0);
  await drag(canvas, [0.5, 0.8], 0);
  // Takes back only the last tap, the one at 80% of the height, which is why that spot is still
  // readable in the file.
  await button('撤销').click();
  // The painted areas would be lost.
  await button('返回').click();
  await button('取消').click();
  const file = await save('保存', 'mosaic_image');
  // Reads a row of 16 pixels, which spans two stripes and so holds both black and white wherever
  // it starts. Untouched stripes differ by far more than 30, while blurred ones are nearly even.
  const isReadable = (x: number, y: number) => {
    const row = pixels(file, `crop=16:1:iw*${x}:ih*${y}`);
    return Math.max(...row) - Math.min(...row) > 30;
  };
  expect(sizeOf(file)).toBe('1601×901');
  expect([isReadable(0, 0.2), isReadable(0.5, 0.5), isReadable(0.5, 0.8)]).toEqual([
    false,
    false,
    true,
  ]);
});

it.each(['deleted', 'never displayed'])('reports a painted picture that was %s', async (fate) => {
  const path = inAlbum(`${fate}.jpg`);
  copyFileSync(inAlbum('red.jpg'), path);
  // Only the second case is affected, because its file name contains the word. Its picture never
  // loads in the page, whereas the other one is displayed, painted and then deleted from the disk.
  await page.route(/never/, (route) => route.abort());
  await openRoute(page, 'ImageMosaic', { imagePath: path });
  await drag(page.getByTestId('mosaic-canvas'), [0.5, 0.5], 0);
  if (fate === 'deleted') rmSync(path);
  await button('保存').click();
  await page.getByText('无法处理图片文件').waitFor();
  await button('返回').click();
  await button('确定').click();
});

it('makes a GIF in the order to which the pictures were dragged', async () => {
  await openRoute(page, 'ImageGif', { imagePaths: ['red.jpg', 'blue.webp'].map(inAlbum) });
  const tile = button('图片1');
  const lifted = () =>
    expect.poll(async () => (await tile.boundingBox())?.width).toBeGreaterThan(62);
  const { x, y, width } = (await tile.boundingBox())!;
  // Presses the tile and moves sideways by drift pixels without letting go, so the caller can see
  // whether it gets lifted: 12 pixels count as a scroll, 8 as an unsteady thumb.
  const press = async (drift: number) => {
    await page.mouse.move(x + 20, y + 40);
    await page.mouse.down();
    await page.mouse.move(x + 20 + drift, y + 40);
  };
  // A slow scroll does not lift the tile.
  await press(12);
  await page.waitForTimeout(400);
  expect((await tile.boundingBox())!.width).toBe(width);
  await page.mouse.up();
  // A thumb that does not rest quite still does.
  await press(8);
  await lifted();
  await page.mouse.up();
  await drag(tile, [0.4, 0.6], 70, lifted);
  await page.getByText('2/2张').waitFor();
  await button('分辨率').click();
  await button('240PX').click();
  const file = await save('导出', 'image_to_gif');
  // The blue picture is first after the drag and sets the shape: 300×500 at a width of 240 gives a
  // height of 400. With the red one first, it would be 180.
  expect(sizeOf(file)).toBe('240×400');
  // One pixel per frame, with each channel reduced to its top bit: 0, 0, 1 is the blue frame, and
  // 1, 0, 0 the red one after it.
  expect(pixels(file, 'crop=1:1').map((value) => value >> 7)).toEqual([0, 0, 1, 1, 0, 0]);
});
