/*
 * Gives a test a phone process and a browser page of its own. startPhone launches the phone as a
 * child process on a free port with a new temporary folder, and openOwnPhone opens the app on it
 * and returns the page, the folder and a close function. Whoever opens a phone has to call close,
 * or the process and the folder stay behind.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { freePort } from '../phone/testing/phone.ts';
import { closeBrowser, openPage } from './browser.ts';

async function startPhone() {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const port = await freePort();
  const child = spawn(process.execPath, ['--import', 'tsx', 'phone/main.ts'], {
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
    env: { ...process.env, PORT: `${port}`, PHONE_DIR: folder, PHONE_SAMPLES: '0' },
  });
  // The child sends a message over the ipc channel declared in stdio. Opening the page before it
  // arrives could meet a closed port.
  await once(child, 'message');
  return {
    folder,
    address: `http://localhost:${port}`,
    async stop() {
      child.kill();
      // The folder is removed only after the process has ended, as it could still be writing
      // there.
      await once(child, 'exit');
      rmSync(folder, { recursive: true, force: true });
    },
  };
}

export type OwnPhone = Awaited<ReturnType<typeof openOwnPhone>>;

/** The app on a phone that only one journey uses: what it logs in, copies and saves there concerns no other. */
export async function openOwnPhone() {
  const phone = await startPhone();
  const page = await openPage();
  await page.goto(`${phone.address}/app`);
  return {
    folder: phone.folder,
    page,
    async close() {
      // The page goes first, so that it makes no requests to a phone that has stopped.
      await closeBrowser();
      await phone.stop();
    },
  };
}

export async function logIn(page: Page, number: string): Promise<void> {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await page.getByRole('tab', { name: '我的' }).click();
  await button('登录').click();
  await page.getByPlaceholder('请输入手机号').fill(number);
  await button('获取验证码').click();
  await page.getByPlaceholder('请输入验证码').fill('1234');
  // The button that opened the form has the same name and may still be in the document, so the
  // last one is pressed.
  await button('登录').last().click();
  await page.getByText('登录成功').waitFor();
}
