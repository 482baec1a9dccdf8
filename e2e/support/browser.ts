import { type Browser, chromium, type Page } from 'playwright-core';
import { chromiumPath } from '../../scripts/chromium.mjs';

let browser: Browser | undefined;

export const address = () => `http://localhost:${process.env.PORT}`;

export const launchBrowser = () =>
  chromium.launch({
    executablePath: chromiumPath(),
    // Provides a fake camera and microphone, without the browser's permission prompt.
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  });

/** Errors of all opened pages, reported by `failures.ts`. */
export const pageLogs: { page: Page; scriptErrors: string[]; consoleErrors: string[] }[] = [];

function keepErrors(page: Page): void {
  const log = { page, scriptErrors: [] as string[], consoleErrors: [] as string[] };
  pageLogs.push(log);
  page.on('pageerror', ({ stack, message }) => log.scriptErrors.push(stack || message));
  page.on('console', (entry) => {
    if (entry.type() === 'error') log.consoleErrors.push(`${entry.text()} ${entry.location().url}`);
  });
}

/** Opens an empty page with the size of a phone. */
export async function openPage(): Promise<Page> {
  browser ??= await launchBrowser();
  const page = await browser.newPage({
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'zh-CN',
  });
  keepErrors(page);
  // Long, because the machine may be busy.
  page.setDefaultTimeout(60_000);
  return page;
}

/** Opens the app without the phone's frame. */
export async function openApp(): Promise<Page> {
  const page = await openPage();
  await page.goto(`${address()}/app`);
  return page;
}

export const closeBrowser = async () => {
  await browser?.close();
  browser = undefined;
};
