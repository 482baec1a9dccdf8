/*
 * Tests the tools that join, split and remix videos, using colours as markers for the order of the
 * clips. Clips of plain colours are generated, rearranged in the app and exported, and the new
 * file in the album is decoded back into a list of colours. Comparing that list with the expected
 * one shows order, loss and repetition without comparing pictures.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

let phone: OwnPhone;
let page: Page;

beforeAll(async () => {
  phone = await openOwnPhone({ user: '13800002726' });
  page = phone.page;
  await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

const { button } = locators(() => page);
const album = () => join(phone.folder, 'DCIM/Camera');

/** Creates a clip that shows these colours in turn. */
function makeClip(name: string, colors: string[], seconds: number): string {
  const path = join(phone.folder, 'Download', `${name}.mp4`);
  // For red and lime at 1 second, the graph becomes one colour source labelled c0 and one labelled
  // c1, followed by [c0][c1]concat=n=2.
  const parts = colors
    .map((color, index) => `color=${color}:s=64x36:d=${seconds}[c${index}];`)
    .join('');
  const graph = `${parts}${colors.map((_, index) => `[c${index}]`).join('')}concat=n=${colors.length}`;
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', graph, '-pix_fmt', 'yuv420p', path]);
  return path;
}

/** Presses the save button, and returns the colours of the new file in order. */
async function savedColors(name: string, toast: string): Promise<string[]> {
  // Exports of earlier tests stay in the album, so the new file is recognised by not being in this
  // list. It must be read before the button is pressed.
  const before = readdirSync(album());
  await button(name).click();
  const saved = () =>
    readdirSync(album()).find((one) => one.endsWith('.mp4') && !before.includes(one));
  await expect.poll(saved, { timeout: 60_000 }).toBeDefined();
  await page.getByText(toast).waitFor();
  // Shrinks the middle 8×8 pixels of each frame to a single one, so the raw output is three bytes
  // per frame. Staying in the middle avoids any borders.
  const bytes = execFileSync('ffmpeg', [
    ...['-v', 'error', '-i', join(album(), saved()!), '-vf', 'crop=8:8,scale=1:1'],
    ...['-pix_fmt', 'rgb24', '-f', 'rawvideo', '-'],
  ]);
  // Names a frame by its bright channels: red gives r, lime g, blue b and yellow rg. The threshold
  // of 128 leaves room for the losses of video compression.
  const frames = Array.from({ length: bytes.length / 3 }, (_, index) =>
    ['r', 'g', 'b'].filter((_, channel) => bytes[3 * index + channel]! > 128).join(''),
  );
  // Drops a frame that equals the one before it, so r, r, b, b, r becomes r, b, r. Two
  // neighbouring clips of one colour therefore count as one.
  return frames.filter((color, index) => color !== frames[index - 1]);
}

/** Long-presses a tile, and drops it on another. */
async function dragTile(from: string, to: string): Promise<void> {
  // The width of the target at rest is the measure for the lift: the pressed tile has to grow more
  // than 2 pixels beyond it before the mouse moves. Moving earlier would not be a long press.
  const target = (await button(to).boundingBox())!;
  await button(from).hover();
  await page.mouse.down();
  await expect
    .poll(async () => (await button(from).boundingBox())!.width)
    .toBeGreaterThan(target.width + 2);
  const { x, y, width, height } = (await button(to).boundingBox())!;
  await page.mouse.move(x + width / 2, y + height / 2, { steps: 5 });
  await page.mouse.up();
}

it('joins clips in the order to which they were dragged', async () => {
  const [red, blue] = [makeClip('red', ['red'], 0.4), makeClip('blue', ['blue'], 0.4)];
  // Two red clips make the move visible. Dragging the first behind the blue one gives r, b, r,
  // whereas the original order would be read as r, b.
  await openRoute(page, 'VideoSplice', { videoPaths: [red, red, blue] });
  await dragTile('视频1', '视频3');
  expect(await savedColors('导出', '已保存到相册')).toEqual(['r', 'b', 'r']);
  await button('返回').click();
});

it('splits a video manually and joins the reordered segments', async () => {
  // Lime is full green. The colour that ffmpeg calls green has only 128 in that channel and would
  // not pass the threshold in savedColors.
  await openRoute(page, 'VideoStoryboard', { videoPath: makeClip('two', ['red', 'lime'], 1) });
  await button('前进').click();
  await button('添加分割点').click();
  await button('分镜切割').click();
  await button('合成导出').waitFor();
  await dragTile('片段1', '片段2');
  expect(await savedColors('合成导出', '视频已导出到相册')).toEqual(['g', 'r']);
  await button('回首页').click();
});

it('detects the shots of a video on the server, and mixes the selected ones', async () => {
  const videoPath = makeClip('three', ['blue', 'yellow', 'red'], 0.6);
  await openRoute(page, 'VideoAiStoryboard', { videoPath });
  // A duration exists only once the video's metadata has loaded, so the analysis is not started
  // before that.
  await page.waitForFunction(() => document.querySelector('video')?.duration);
  await button('开始视频分镜').click();
  // This click deselects the second shot, the yellow one, so only blue and red remain in the mix.
  await page.getByLabel('选择分镜 2').click({ timeout: 60_000 });
  await page.getByText('AI 智能混剪').click();
  await button('开始混剪').click();
  await button('保存到相册').waitFor({ timeout: 60_000 });
  expect(await savedColors('保存到相册', '已保存到相册')).toEqual(['b', 'r']);
});
