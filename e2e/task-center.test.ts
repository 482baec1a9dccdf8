/*
 * Follows one user who spends his credits on erasing a watermark, earns new ones through a
 * sign-in, a submission, a banner and a deep link, and spends again. The tests share one phone,
 * one page and one account, and each starts on the screen where the previous one stopped, so their
 * order matters. The erasing tool from the first test stays open underneath and is used again in
 * the last. Requests to the shared server name the account.
 */
import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, it } from 'vitest';
import { people } from '../server/samples/people.ts';
import { locators } from './support/locators.ts';
import { oneStory } from './support/oneStory.ts';
import { localServer, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

oneStory();
/**
 * The story needs an account whose credits cover exactly one erasure: the first succeeds and
 * leaves 0, the second leads to the task centre.
 */
const user = people.fewCredits.phone;
let phone: OwnPhone;
let page: Page;

const { button, text } = locators(() => page);
/**
 * Serves as the assertion here: the wait rejects, and so fails the test, if the words don't become
 * visible in time.
 */
const shown = (words: string) => text(words).waitFor();

/** Goes back without the header's button, which a notice may cover. */
const back = () => page.keyboard.press('Escape');

/**
 * Hovering puts the mouse on the middle of the canvas, so the stroke runs from there to the point
 * 60, 220 of the window. The button must be held during the moves, or no mask is drawn.
 */
async function erase() {
  await button('框选擦除').click();
  await page.getByTestId('mask-canvas').hover();
  await page.mouse.down();
  await page.mouse.move(60, 220, { steps: 3 });
  await page.mouse.up();
  await button('开始擦除').click();
}

// The photo can be made only after the phone has its folder, and the permission must be answered
// in advance, before the first tap that opens the album.
beforeAll(async () => {
  phone = await openOwnPhone({ user });
  page = phone.page;
  const photo = join(phone.folder, 'DCIM/Camera/photo.jpg');
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', 'testsrc2', '-frames:v', '1', photo]);
  await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

it('opens the sign-in if credits are missing, and pays only after the ad was watched', async () => {
  await openRoute(page, 'ImageToolsEnhancement', { toolId: 'image_tools_erase_watermark' });
  await button('选择图片').click();
  await button('photo.jpg').click();
  await erase();
  await shown('擦除成功');
  await erase();
  await button('去领积分').click();
  await page.getByTestId('credits-balance').getByText('0', { exact: true }).waitFor();

  await button('每日签到').click();
  await button('签到 +10积分').click();
  // Leaving the ad early must neither pay nor use up the sign-in, so the same button is pressed
  // again afterwards.
  await button('跳过').click();
  await shown('跳过广告，不会获得奖励，请耐心看完广告哦');
  await button('签到 +10积分').click();
  await button('看完了').click();
  await shown('来源：每日签到');
  await button('继续赚积分').click();
  await shown('明天再来');
  await button('返回').click();
});

it('submits two screenshots for review, and opens the record', async () => {
  await button('体验应用').click();
  for (const card of ['上传广告截图', '上传体验截图']) {
    await button(card).click();
    await button('photo.jpg').click();
    // Waits until the picker is gone; otherwise the next round could tap the photo in the closing
    // one.
    await button('photo.jpg').waitFor({ state: 'detached' });
  }
  const body = `account=${user}&end=instant`;
  // Must arrive before the submission, since it applies to the account's next task.
  await fetch(`${localServer().address}/next-task`, { method: 'POST', body });
  await button('确认提交').click();
  await shown('核对提交信息');
  await button('确认提交').click();
  await shown('审核通过');
  await button('返回').click();
  await shown('免费领积分');
});

it('pays for a banner only if it was browsed long enough', async () => {
  // The clock runs normally, but countdowns can be skipped. Not installed earlier, because taps on a
  // rising sheet, such as the photo picker, can miss with it.
  await page.clock.install();
  await button('逛广告').click();
  await shown('今日剩余次数 3/3');
  // Starts listening before the tap, because a popup that opens earlier would be missed.
  const opened = page.waitForEvent('popup');
  await button('测试广告 · 点击查看').click();
  await (await opened).close();
  // The error appears after the tap, so the tap has been processed when it is visible.
  await button('模拟失败').click();
  await button('加载失败，点击重试').click();
  await page.clock.fastForward(5000);
  await page.evaluate(`document.dispatchEvent(new Event('visibilitychange'))`);
  await shown('领奖倒计时');
  // Runs each timer due in these five seconds, so the countdown really ticks. `fastForward` above
  // only jumps, and fires a due timer at most once.
  await page.clock.runFor(5000);
  await shown('今日剩余次数 2/3');
  await back();
});

it('a deep link shows an activity on the open page and pays its reward', async () => {
  await openRoute(page, 'TimeLimited', { task_id: 'daily-duo' });
  await shown('去做任务');
  await openRoute(page, 'TimeLimited', { task_id: 'try-an-app' });
  await button('任务已完成 点击领取 +80积分').click();
  await shown('已领取');
  await back();
  await page.clock.runFor(3000);
});

it('the credit records add up to the balance, which a tool can spend', async () => {
  // Read before the records cover it, to be compared with their sum.
  const balance = await page.getByTestId('credits-balance').innerText();
  await button('积分记录').click();
  await shown('次数：6');
  await shown(`积分：${balance}`);
  await button('返回').click();
  await shown('免费领积分');
  await button('返回').click();
  // No new stroke is drawn: the tool must still have the mask from the erasure that lacked
  // credits.
  await button('开始擦除').click();
  await shown('擦除成功');
});
