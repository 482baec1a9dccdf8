/*
 * Provides phone-sized pages that share one Chromium, launched when the first page is requested.
 */
import { type Browser, chromium, type Page } from 'playwright-core';

let browser: Browser | undefined;

export const address = () => `http://localhost:${process.env.PORT}`;

/** An empty page of a phone's size. */
export async function openPage(): Promise<Page> {
  browser ??= await chromium.launch({
    executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium',
  });
  return browser.newPage({
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'zh-CN',
  });
}

/** The app itself, without the frame. */
export async function openApp(): Promise<Page> {
  const page = await openPage();
  await page.goto(`${address()}/app`);
  return page;
}

/**
 * Forgetting the closed browser lets a later `openPage` launch a new one. Without a launched
 * browser, this does nothing.
 */
export const closeBrowser = async () => {
  await browser?.close();
  browser = undefined;
};
