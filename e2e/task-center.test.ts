import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, it } from 'vitest';
import { people } from '../server/samples/people.ts';
import { localServer, type OwnPhone, openOwnPhone } from './ownPhone.ts';
import { answerNext, openRoute } from './phone.ts';

const user = people.fewCredits.phone;
let phone: OwnPhone;
let page: Page;

const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const shown = (text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last().waitFor();

async function takeReward(source: string) {
  await shown(`来源：${source}`);
  await button('继续赚积分').click();
}

async function erase() {
  await openRoute(page, 'ImageToolsEnhancement', { toolId: 'image_tools_erase_watermark' });
  await button('选择图片').click();
  await button('photo.jpg').click();
  await button('框选擦除').click();
  await page.getByTestId('mask-canvas').hover();
  await page.mouse.down();
  await page.mouse.move(60, 220, { steps: 3 });
  await page.mouse.up();
  await button('开始擦除').click();
}

beforeAll(async () => {
  phone = await openOwnPhone({ user });
  page = phone.page;
  page.setDefaultTimeout(20_000);
  const photo = join(phone.folder, 'DCIM/Camera/photo.jpg');
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', 'testsrc2', '-frames:v', '1', photo]);
  await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

it('leads from used-up credits to the sign-in, which only a watched advertisement pays', async () => {
  for (let credits = 2; credits > 0; credits--) {
    await erase();
    await shown('擦除成功');
    await page.reload();
  }
  await erase();
  await button('去领积分').click();
  await page.getByTestId('credits-balance').getByText('0', { exact: true }).waitFor();

  await button('每日签到').click();
  await button('签到 +10积分').click();
  await button('跳过').click();
  await shown('跳过广告，不会获得奖励，请耐心看完广告哦');
  await button('签到 +10积分').click();
  await button('看完了').click();
  await takeReward('每日签到');
  await shown('明天再来');
  await button('返回').click();
});

it('pays for a banner that was browsed long enough', async () => {
  await button('逛广告').click();
  await shown('/3');
  const opened = page.waitForEvent('popup');
  await button('测试广告 · 点击查看').click();
  await (await opened).close();
  // The user comes back a minute later.
  await page.evaluate(`{
    const now = Date.now;
    Date.now = () => now() + 60000;
    document.dispatchEvent(new Event('visibilitychange'));
    Date.now = now;
  }`);
  await takeReward('看广告领积分');
  await button('返回').click();
});

it('takes two screenshots to the review, and leaves the user at its record', async () => {
  await button('体验应用').click();
  for (const card of ['上传广告截图', '上传体验截图']) {
    await button(card).click();
    await button('photo.jpg').click();
    await button('photo.jpg').waitFor({ state: 'detached' });
  }
  const body = `account=${user}&end=instant`;
  await fetch(`${localServer().address}/next-task`, { method: 'POST', body });
  await button('确认提交').click();
  await shown('核对提交信息');
  await button('确认提交').click();
  await shown('审核通过');
  await button('返回').click();
  await shown('免费领积分');
});

it('lists records that add up to the balance, which a tool can spend again', async () => {
  const balance = await page.getByTestId('credits-balance').innerText();
  await button('积分记录').click();
  await shown('次数：6');
  await shown(`积分：${balance}`);
  await erase();
  await shown('擦除成功');
});
