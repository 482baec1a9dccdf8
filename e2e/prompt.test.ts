/*
 * Works through a prompter for spoken texts in a browser: first its search and board, then its
 * editor and floating window. Both tests share one phone and page, so the first leaves the board
 * before the second opens its own route. Each aborts the phone's HTTP calls for a while and lifts
 * the block with unrouteAll before it retries.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

let phone: OwnPhone;
let page: Page;
/**
 * Takes a function because page is assigned only in beforeAll, after this line has run.
 */
const { button } = locators(() => page);

beforeAll(async () => {
  phone = await openOwnPhone({ user: '13800002201' });
  page = phone.page;
});
afterAll(() => phone.close());

it('finds a text on an unloaded page after a network failure, and opens it on the board', async () => {
  // Has to be in place before the route opens, or the first load would succeed and no reload
  // button would appear.
  await page.route('**/phone/*/http*', (route) => route.abort());
  await openRoute(page, 'PromptSearch');
  await page.getByPlaceholder('搜索').fill('复盘');
  await page.keyboard.press('Enter');
  await button('重新加载').waitFor();
  await page.unrouteAll();
  await button('重新加载').click();
  await button('提词板').click();
  const text = page.getByTestId('rolling-text');
  // Text that rolls upwards gets a smaller y, so any later value below this one proves that it
  // moves.
  const { y } = (await text.boundingBox())!;
  await expect.poll(async () => (await text.boundingBox())!.y).toBeLessThan(y);
  await button('退出').click();
  await button('取消').click();
});

it('keeps a text that could not be saved, saves it later, and shows it in the floating window', async () => {
  await openRoute(page, 'PromptList');
  await page.getByText('好物分享').click();
  await button('+ 新建').click();
  await page.getByPlaceholder('请输入标题').fill('保温杯');
  await page.getByLabel('台词', { exact: true }).fill('早上装的水，晚上还烫嘴。');
  await button('清除').click();
  await page.getByText('确认清除台词吗？').waitFor();
  await button('取消').click();
  await page.route('**/phone/*/http*', (route) => route.abort());
  await button('保存').click();
  await page.getByText('保存失败，请重试').waitFor();
  await page.unrouteAll();
  await button('保存').click();
  await page.getByText('创建成功').waitFor();

  await answerNext(page, 'permission', 'granted');
  await button('悬浮提词').click();
  await button('开启悬浮窗').click();
  await page.getByText('权限未开启').waitFor({ state: 'hidden' });
  await button('悬浮提词').click();
  const floating = page.getByRole('region', { name: '悬浮提词' });
  await floating.getByText('晚上还烫嘴').waitFor();
  await button('台词').click();
  await floating.getByText('开场白').click();
  await floating.getByText('欢迎回到我的频道').waitFor();
});
