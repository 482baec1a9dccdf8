import { type Browser, chromium, type Page } from 'playwright-core';
import { chromiumPath } from '../../scripts/chromium.mjs';

let browser: Browser | undefined;

export const address = () => `http://localhost:${process.env.PORT}`;

export const launchBrowser = () =>
  chromium.launch({
    executablePath: chromiumPath(),
    // A camera and a microphone, without the browser's own question.
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  });

/** The errors of every opened page; `failures.ts` tells them. */
export const pageLogs: { page: Page; scriptErrors: string[]; consoleErrors: string[] }[] = [];

function keepErrors(page: Page): void {
  const log = { page, scriptErrors: [] as string[], consoleErrors: [] as string[] };
  pageLogs.push(log);
  page.on('pageerror', ({ stack, message }) => log.scriptErrors.push(stack || message));
  page.on('console', (entry) => {
    if (entry.type() === 'error') log.consoleErrors.push(`${entry.text()} ${entry.location().url}`);
  });
}

/** An empty page of a phone's size. */
export async function openPage(): Promise<Page> {
  browser ??= await launchBrowser();
  const page = await browser.newPage({
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'zh-CN',
  });
  keepErrors(page);
  // A busy machine is no fault of the app.
  page.setDefaultTimeout(60_000);
  return page;
}

/** The app itself, without the frame. */
export async function openApp(): Promise<Page> {
  const page = await openPage();
  await page.goto(`${address()}/app`);
  return page;
}

export const closeBrowser = async () => {
  await browser?.close();
  browser = undefined;
};
