// Uses the gallery, which has a button for every overlay.
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { build, type PreviewServer, preview } from 'vite';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { freePort } from '../scripts/freePort.mjs';
import { closeBrowser, openPage } from './support/browser.ts';
import { locators } from './support/locators.ts';

const outDir = join(process.env.PHONE_DIR!, '../gallery');
let server: PreviewServer;
let page: Page;

/**
 * Takes a function, since page does not exist yet when this line runs.
 */
const { button } = locators(() => page);
const text = (content: string) => page.getByText(content, { exact: true });
/**
 * Waits until the text has left the document, not just until it is invisible, so an overlay that
 * is only faded out still counts as open.
 */
const gone = (content: string) => text(content).waitFor({ state: 'detached' });
const pressBack = () => page.keyboard.press('Escape');
/** Waits long enough for an overlay to close by mistake. */
const linger = () => page.waitForTimeout(500);
/**
 * A point near the top edge, beside the content of the overlays, where a tap lands on the
 * backdrop.
 */
const tapBeside = () => page.mouse.click(187, 20);

beforeAll(async () => {
  // The gallery is built as its own entry and then served from a free port, so the tests run
  // against bundled code and not a development server.
  await build({ logLevel: 'error', build: { outDir, rollupOptions: { input: 'gallery.html' } } });
  server = await preview({ build: { outDir }, preview: { port: await freePort() } });
  page = await openPage();
  await page.goto(`${server.resolvedUrls!.local[0]}gallery.html#弹层`);
});
afterAll(async () => {
  await closeBrowser();
  await server.close();
});

it.each([
  ['Modal dialog', () => page.getByPlaceholder('键盘')],
  ['Modal sheet', () => page.getByPlaceholder('键盘')],
  ['showRewardModal', () => text('来源：每日签到')],
])('a double tap does not close %s', async (opener, content) => {
  // Runs in the page, so that a busy machine cannot delay the second tap.
  await button(opener).evaluate(async (element: HTMLElement) => {
    element.click();
    // The second tap follows after 20 milliseconds, while the overlay is just appearing. It goes
    // to whatever lies on top at that point, as a finger's would.
    await new Promise((done) => setTimeout(done, 20));
    (document.elementFromPoint(187, 20) as HTMLElement).click();
  });
  // That something stays open cannot be awaited, so time has to pass before the check. An overlay
  // closing with a delay would otherwise go unnoticed.
  await linger();
  expect(await content().isVisible()).toBe(true);
  // The protection must end: a single tap at the same place, made later, does close the overlay.
  await tapBeside();
  await content().waitFor({ state: 'detached' });
});

it('keeps the keyboard in the top overlay, and gives the focus back', async () => {
  const focused = () => page.evaluate(() => document.activeElement?.textContent);
  // Collects the texts of the elements that the Tab key reaches, going back once and then forward
  // five times. That is enough to pass both ends of these short overlays, so a focus that escapes
  // to the page below would appear in the list. The body is skipped, and the set with sorting
  // removes repeats and order.
  const reachable = async () => {
    const found = new Set<string | null | undefined>();
    for (const key of ['Shift+Tab', 'Tab', 'Tab', 'Tab', 'Tab', 'Tab']) {
      await page.keyboard.press(key);
      if (!(await page.evaluate(() => document.activeElement === document.body)))
        found.add(await focused());
    }
    return [...found].sort();
  };
  await button('Modal sheet').press('Enter');
  await page.getByPlaceholder('键盘').waitFor();
  expect(await reachable()).toEqual(['', 'showConfirmModal', 'showToast']);
  await button('showConfirmModal').press('Enter');
  await text('上面一层').waitFor();
  expect(await reachable()).toEqual(['取消', '确定']);
  await button('取消').press('Enter');
  await gone('上面一层');
  // The focus returns step by step: from the dialog to the button in the sheet that opened it, and
  // from the sheet to its own opener.
  await expect.poll(focused).toBe('showConfirmModal');
  await pressBack();
  await expect.poll(focused).toBe('Modal sheet');
});

it('opens a dialog above a sheet, and closes them one by one', async () => {
  await button('Modal sheet').click();
  await page.getByPlaceholder('键盘').pressSequentially('你好');
  await button('showConfirmModal').click();
  await text('上面一层').waitFor();
  // Neither the back key nor a tap beside may close this dialog or the sheet below it. The click
  // on 取消 afterwards works only if the dialog is still there.
  await pressBack();
  await tapBeside();
  await linger();
  await button('取消').click();
  await gone('上面一层');
  // The typed text has survived, so the sheet stayed mounted under the dialog and was not built
  // anew.
  expect(await page.getByPlaceholder('键盘').inputValue()).toBe('你好');
  await button('showToast').click();
  await text('上面一层').waitFor();
  // The toast shows the same text as the dialog did, but is no layer for the back key: the key
  // closes the sheet beneath it.
  await pressBack();
  await page.getByPlaceholder('键盘').waitFor({ state: 'detached' });
});

it('blocks the app while loading', async () => {
  await button('showConfirmModal').click();
  await button('确定').click();
  // While the confirmed action runs, the dialog stays open and can no longer be cancelled.
  expect(await button('取消').isDisabled()).toBe(true);
  await gone('确定删除？');
  await button('showLoading').click();
  await text('保存中...').waitFor();
  await tapBeside();
  await pressBack();
  await linger();
  expect(await text('保存中...').isVisible()).toBe(true);
  // The loading overlay goes away when its work ends, not through the tap or the key above.
  await gone('保存中...');
  await button('showRewardModal').click();
  await text('来源：每日签到').waitFor();
  // Gives the overlay time to settle, because a tap right after opening is ignored.
  await linger();
  await tapBeside();
  await gone('来源：每日签到');
});
