import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { freePort } from '../../scripts/freePort.mjs';
import { localSettings } from '../../scripts/settings.mjs';
import { serverClient } from '../../server/testing.ts';
import { closeBrowser, openPage } from './browser.ts';
import { phoneOf } from './phone.ts';

async function startPhone(env: NodeJS.ProcessEnv) {
  const folder = mkdtempSync(join(tmpdir(), '我的 手机-'));
  const port = await freePort();
  const child = spawn(process.execPath, ['--import', 'tsx', 'phone/main.ts'], {
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
    env: { ...process.env, PORT: `${port}`, PHONE_DIR: folder, PHONE_SAMPLES: '0', ...env },
  });
  const [message] = await Promise.race([once(child, 'message'), once(child, 'exit')]);
  if (message !== 'ready') throw new Error(`The phone ended (${message})`);
  return {
    folder,
    address: `http://localhost:${port}`,
    async stop() {
      child.kill();
      await once(child, 'exit');
      rmSync(folder, { recursive: true, force: true });
    },
  };
}

export type OwnPhone = Awaited<ReturnType<typeof openOwnPhone>>;

/**
 * Opens the app with a phone of its own, so that logins, the clipboard and files do not affect
 * other journeys. The server is shared, so each journey has its own `user`: 1380000 and four
 * digits.
 */
export async function openOwnPhone({ user = '', env = {} } = {}) {
  const phone = await startPhone(env);
  const page = await openPage();
  await page.goto(`${phone.address}/app`);
  if (user) await logIn(page, user);
  return {
    folder: phone.folder,
    page,
    async close() {
      await closeBrowser();
      await phone.stop();
    },
  };
}

/** Client of the server that all journeys share. */
export const localServer = () => serverClient(localSettings().API_URL, localSettings());

/** Restarts the app with this user logged in; returns his token. */
export async function logIn(page: Page, phone: string): Promise<string> {
  const server = localServer();
  await server.call('/api/user/phone-sms/send', { phone });
  const { data } = await server.call<{ token_info: { token: string }; user_info: object }>(
    '/api/user/login/phone-sms',
    { info: { phone, auth_data: { code: '1234' } } },
  );
  const { call, socket } = await phoneOf(page);
  await call('KeyValue', 'write', 'token', data.token_info.token, true);
  await call('KeyValue', 'write', 'user-info-cache', JSON.stringify(data.user_info));
  socket.close();
  await page.reload();
  await page.getByRole('tab').first().waitFor();
  return data.token_info.token;
}
