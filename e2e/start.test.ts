import type { Page } from 'playwright-core';
import { afterAll, expect, it } from 'vitest';
import { address, closeBrowser, openApp } from './support/browser.ts';

afterAll(closeBrowser);

const openTab = (page: Page) => page.getByRole('tab', { selected: true });

it('opens the last tab at the start, and closes after pressing back twice', async () => {
  const page = await openApp();
  expect(await openTab(page).textContent()).toContain('首页');
  await page.getByRole('tab', { name: '配音' }).click();
  await page.reload();
  expect(await openTab(page).textContent()).toContain('配音');
  await page.keyboard.press('Escape');
  await page.getByText('再按一次退出应用').waitFor();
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
  await code.fill('0000');
  await submit.click();
  await page.getByText('验证码错误').waitFor();
  await code.fill('1234');
  await submit.click();
  await page.getByText('登录成功').waitFor();
  const user = await page.getByText('ID：').textContent();
  await page.close();

  const next = await openApp();
  expect(await next.getByText('ID：').textContent()).toBe(user);
});

it('refuses to be embedded by other sites', async () => {
  const app = await fetch(`${address()}/app`).then((answer) => answer.text());
  const { key } = JSON.parse(/__phone=(.*?)<\/script>/.exec(app)![1]!);
  const alive = (secret: string, headers = {}) =>
    fetch(`${address()}/phone/${secret}/alive`, { headers }).then(({ status }) => status);
  expect(await alive(key)).toBe(204);
  expect(await alive('guess')).toBe(403);
  expect(await alive(key, { origin: 'http://elsewhere.example' })).toBe(403);
});
