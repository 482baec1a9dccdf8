import type { Page } from 'playwright-core';
import { connect } from '../../phone/testing/phone.ts';
import type { DialogAnswer, DialogKind } from '../../src/platform/contracts/Dialogs.ts';

/** Opens another connection to the local phone of a page. */
export async function phoneOf(page: Page) {
  const key = await page.evaluate(() => globalThis.__phone!.key);
  return connect(Number(new URL(page.url()).port), key);
}

/** Answers the next system dialog of this kind without showing it. */
export async function answerNext<K extends DialogKind>(
  page: Page,
  kind: K,
  value: DialogAnswer<K>,
): Promise<void> {
  const { call, socket } = await phoneOf(page);
  await call('Testing', 'answerNext', kind, value);
  socket.close();
}

/** Opens a route directly. */
export async function openRoute(page: Page, name: string, params?: object): Promise<void> {
  await page.getByRole('tab', { includeHidden: true }).first().waitFor({ state: 'attached' });
  const { call, socket } = await phoneOf(page);
  await call('Testing', 'openRoute', name, params);
  socket.close();
}
