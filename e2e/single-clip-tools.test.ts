/*
 * Takes single video clips through editing screens and checks the exported files or the messages
 * shown. One black clip, generated in the setup, serves as the input or source for most tests, and
 * its plain picture makes any added subtitle measurable. Tests that need a special clip derive or
 * generate it themselves. The phone is shared, so each test that stays in an editor has to leave
 * it before the next one opens a route.
 */
import { readFileSync } from 'node:fs';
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

beforeAll(async () => {
  phone = await openOwnPhone({ user: '13800003419' });
  page = phone.page;
  // Two frames per second for 4 seconds give 8 frames, which is the number of digits the subtitle
  // test expects.
  ffmpeg('-f', 'lavfi', '-i', 'color=black:s=320x180:r=2:d=4', inAlbum('black.mp4'));
  await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

it('burns in a subtitle from the playhead on, without unsupported characters', async () => {
  await openRoute(page, 'VideoSubtitle');
  await button('black.mp4').click();
  await drag(page.getByTestId('playhead'), [0.5, 0.5], 60);
  await button('添加字幕').click();
  const field = page.getByPlaceholder('请输入字幕');
  await field.fill('国国😀');
  // The emoji is dropped while typing, so the field already shows what will be burnt in.
  expect(await field.inputValue()).toBe('国国');
  const [file = ''] = await exportAndLeave(phone);
  // Averages a box of 20 × 10 pixels, where the subtitle is expected, into one pixel per frame. Of
  // its three colour bytes the first, red, is kept.
  const reds = pixels(file, 'crop=20:10:150:157,scale=1:1:flags=area').filter(
    (_, index) => index % 3 === 0,
  );
  // Each digit is a frame of half a second: 00111100 means that the text is visible from 1 s to 3
  // s and that the frames before and after stay black.
  expect([sizeOf(file), reds.map((red) => +(red > 20)).join('')]).toEqual(['320×180', '00111100']);
});

it('asks before it drops changed keyframes', async () => {
  // The first round changes nothing and must leave without a question; the second moves the slider
  // by 60 and has to confirm.
  for (const dx of [0, 60]) {
    await openRoute(page, 'VideoKeyframeAnimation', { videoPath: inAlbum('black.mp4') });
    const zoom = page.getByRole('slider', { name: '缩放' });
    await zoom.waitFor();
    if (dx) await drag(zoom, [0.1, 0.5], dx);
    await button('返回').click();
    if (dx) await button('确定').click();
    await button('返回').waitFor({ state: 'hidden' });
  }
});

it('saves a video with another MD5', async () => {
  await openRoute(page, 'VideoMD5');
  await button('black.mp4').click();
  await page.getByText(/^原MD5：\w{32}$/).waitFor();
  const [file = ''] = await exportAndLeave(phone);
  // Compares the bytes themselves, since files with equal bytes would have equal MD5 sums.
  expect(readFileSync(file).equals(readFileSync(inAlbum('black.mp4')))).toBe(false);
});

it('counts the time before the first frame of a video that starts late', async () => {
  const videoPath = inAlbum('late.mp4');
  // Shifts the 4 seconds of the clip by 1 second without encoding them again, hence the total of
  // 00:05 below.
  ffmpeg('-itsoffset', '1', '-i', inAlbum('black.mp4'), '-c', 'copy', videoPath);
  await openRoute(page, 'VideoClipTime', { videoPath });
  await page.getByText('总时长：00:05').waitFor();
  await button('返回').click();
});

it('offers customer service if an export fails', async () => {
  // Wider than the encoder supports.
  const videoPath = inAlbum('wide.mkv');
  ffmpeg('-f', 'lavfi', '-i', 'color=s=20000x32:r=2:d=1', '-c:v', 'ffv1', videoPath);
  await openRoute(page, 'VideoOriginal', { videoPath });
  await button('镜像').click();
  await button('导出').click();
  await page.getByText('视频降重失败').waitFor();
  // The technical cause must stay off the screen but be part of the text prepared for customer
  // service.
  expect(await page.getByText(/FFmpeg/).count()).toBe(0);
  await button('反馈问题').click();
  // The s flag lets the dot match line breaks, as the cause may stand on a later line than the
  // title.
  await expect
    .poll(() => page.locator('textarea').last().inputValue())
    .toMatch(/视频降重.*FFmpeg/s);
});
