/*
 * Checks what happens to a user's input and recordings when accounts change, on one phone that
 * both tests share. The tests depend on their order: the first ends with the second account logged
 * in, and the next one starts tasks for that account. `nextTask` tells the local server how an
 * account's coming task shall end.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { localServer, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

const [first, second] = ['13800007701', '13800007702'];
let phone: OwnPhone;
let page: Page;

/**
 * Takes the first visible match, because the same words may also stand in a hidden part of the
 * page, and Playwright refuses to act on several matches.
 */
const shown = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first();
const { button } = locators(() => page);
/**
 * Has to be awaited before the step that starts the task, or that task would not yet know its end.
 */
const nextTask = (account: string, end: string) =>
  fetch(`${localServer().address}/next-task`, {
    method: 'POST',
    body: new URLSearchParams({ account, end }),
  });

/**
 * Expects the login screen to be open already. Waiting for the last message lets the caller go on
 * as the logged-in user.
 */
async function logIn(user: string): Promise<void> {
  await page.getByPlaceholder('请输入手机号').fill(user);
  await button('获取验证码').click();
  await shown('验证码已发送').waitFor();
  await page.getByPlaceholder('请输入验证码').fill('1234');
  await button('登录').click();
  await shown('登录成功').waitFor();
}

async function logOut(): Promise<void> {
  await openRoute(page, 'AccountManage');
  await shown('退出登录').click();
  await button('退出').click();
  // Without this wait the next route could open while the question is still on screen.
  await button('退出').waitFor({ state: 'hidden' });
}

beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  // The microphone and the floating window.
  for (let asked = 0; asked < 2; asked++) await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

// The first save, as a guest, leads to the login, which is why `logIn` follows without opening a
// route. Only the save after it creates something.
it("moves a guest's input to his account, and hides it after the logout", async () => {
  await openRoute(page, 'TextParse');
  await answerNext(page, 'clipboard', { text: '客人的链接' });
  await button('粘贴链接').click();
  const link = page.getByPlaceholder('在这里粘贴素材链接...').filter({ visible: true });
  const word = page.getByLabel('台词', { exact: true });
  await openRoute(page, 'PromptEdit');
  await word.fill('客人的台词');
  await button('保存').click();
  await logIn(first);
  expect(await word.inputValue()).toBe('客人的台词');
  await button('保存').click();
  await shown('创建成功').waitFor();
  await openRoute(page, 'TextParse');
  expect(await link.inputValue()).toBe('客人的链接');

  await logOut();
  await openRoute(page, 'Login');
  await logIn(second);
  await openRoute(page, 'TextParse');
  expect(await link.inputValue()).toBe('');
});

// The first transcription fails on purpose; the recording then has to outlast both a reload and a
// cleared cache before a second try succeeds.
it('keeps a screen recording until it is transcribed', async () => {
  await nextTask(second, 'fail');
  await page.getByTestId('float_to_text').click();
  await button('开启录制').click();
  await button('去开启权限').click();
  await button('开始录制').click();
  // Matches `结束 00:01` but not `结束 00:00`, so the recording is not stopped before it has lasted a
  // second.
  await shown(/结束 00:(?!00)/).waitFor();
  await button('结束录音').click();
  await shown('失败说明').waitFor();

  await page.reload();
  await openRoute(page, 'Mine');
  await shown('清除缓存').click();
  await shown('清除缓存成功').waitFor();
  await openRoute(page, 'TextParse');
  await shown(/recording_\d+\.m4a/).waitFor();
  await nextTask(second, 'instant');
  await button('音频提取文字').click();
  await shown(/^大家好/).waitFor();
});
