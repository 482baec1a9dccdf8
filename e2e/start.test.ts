/*
 * Checks what happens around the start of the app: the tab it opens, closing, login, turning the
 * window, and a server that is slow or silent. Tests that need no special phone use openApp, while
 * those that change the server's address or hold back answers open their own phone and close it
 * themselves. The last test leaves the browser aside and sends plain requests to the host.
 */
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { afterAll, expect, it } from 'vitest';
import { address, closeBrowser, openApp } from './support/browser.ts';
import { openOwnPhone } from './support/ownPhone.ts';
import { openRoute, phoneOf } from './support/phone.ts';

afterAll(closeBrowser);

/**
 * Finds the tab by its selected state, so the tests read which one the app chose by itself.
 */
const openTab = (page: Page) => page.getByRole('tab', { selected: true });

it('opens the last tab at the start, and closes after pressing back twice', async () => {
  const page = await openApp();
  expect(await openTab(page).textContent()).toContain('首页');
  await page.getByRole('tab', { name: '配音' }).click();
  await page.reload();
  expect(await openTab(page).textContent()).toContain('配音');
  await page.keyboard.press('Escape');
  await page.getByText('再按一次退出应用').waitFor();
  // The second press follows as soon as the hint appears, because the first one alone must not
  // close the app.
  await page.keyboard.press('Escape');
  await page.getByText('应用已关闭').waitFor();
});

it('logs in by SMS code, and stays logged in after a restart', async () => {
  const page = await openApp();
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByText('登陆/注册').click();
  await page.getByPlaceholder('请输入手机号').fill('13800001234');
  await page.getByRole('button', { name: '获取验证码' }).click();
  await page.getByText('验证码已发送').waitFor();

  const code = page.getByPlaceholder('请输入验证码');
  const submit = page.getByRole('button', { name: '登录', exact: true }).last();
  // Tries a wrong code first, to show that the form stays usable and accepts the right one
  // afterwards.
  await code.fill('0000');
  await submit.click();
  await page.getByText('验证码错误').waitFor();
  await code.fill('1234');
  await submit.click();
  await page.getByText('登录成功').waitFor();
  const user = await page.getByText('ID：').textContent();
  await page.close();

  // Opens on the tab used last, so the ID can be read without a click. The same ID proves that the
  // login itself was kept.
  const next = await openApp();
  expect(await next.getByText('ID：').textContent()).toBe(user);
});

it('keeps what was entered on a tab when the window is turned', async () => {
  const page = await openApp();
  await page.getByRole('tab', { name: '转文字' }).click();
  await page.getByText('粘贴链接').filter({ visible: true }).click();
  const field = page.getByPlaceholder('在这里粘贴素材链接...');
  await field.fill('https://v.qiantan.example.com/ok/noodles/');
  await page.setViewportSize({ width: 812, height: 375 });
  // Gives the turned layout time to settle; a field that is rebuilt late and loses its text would
  // otherwise go unnoticed.
  await wait(2000);
  expect(await field.inputValue()).toContain('noodles');
});

it('opens its tabs and tools although the server is silent', async () => {
  // Accepts connections but never writes a byte, so requests neither fail nor finish.
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const API_URL = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const phone = await openOwnPhone({ env: { API_URL } });
  // Less than the time after which requests are given up.
  phone.page.setDefaultTimeout(20_000);
  await openRoute(phone.page, 'VideoSpeed');
  await phone.page.getByText('视频变速').filter({ visible: true }).waitFor();
  await phone.close();
  server.close();
});

it('accepts a login that is answered after the tabs have opened', async () => {
  const phone = await openOwnPhone({ user: '13800007801' });
  const { page } = phone;
  const { call, socket } = await phoneOf(page);
  // Empties the stored user, so that after the reload the app has to wait for the server's answer
  // to show one.
  await call('KeyValue', 'write', 'user-info-cache', null, true);
  socket.close();
  // A promise runs its function at once, so this empty one is already replaced when the requests
  // begin.
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/phone/*/http*', async (route) => {
    // Holds back the login alone; the other requests pass, and the tabs can open in the meantime.
    if (route.request().postData()?.includes('/login/token')) await answered;
    await route.continue();
  });
  await page.reload();
  await page.getByRole('tab', { name: '我的' }).click();
  // Must be seen before the answer is released, as it shows that the tabs opened without a user.
  await page.getByText('登陆/注册').waitFor();
  answer();
  await page.getByText('ID：').waitFor();
  await phone.close();
});

it('refuses to be embedded by other sites', async () => {
  const app = await fetch(`${address()}/app`).then((answer) => answer.text());
  // The key is part of the data that the host writes into the app's page, and the calls below need
  // it in their path.
  const { key } = JSON.parse(/__phone=(.*?)<\/script>/.exec(app)![1]!);
  const alive = (secret: string, headers = {}) =>
    fetch(`${address()}/phone/${secret}/alive`, { headers }).then(({ status }) => status);
  expect(await alive(key)).toBe(204);
  expect(await alive('guess')).toBe(403);
  // The right key is not enough here: the same request passes without an origin and is refused
  // with a foreign one.
  expect(await alive(key, { origin: 'http://elsewhere.example' })).toBe(403);
});
