// Measures the app's start and the first opening of screens, in a browser whose cache is on disk.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { chromiumPath } from '../../scripts/chromium.mjs';
import { address } from '../support/browser.ts';
import { logIn } from '../support/ownPhone.ts';
import setup from '../support/setup.ts';
import { median } from './benchPage.ts';

/** Records the time of each tap, and when the expected text appears. */
const WATCH = `
  globalThis.times = {};
  addEventListener('click', (event) => { times.tap = event.timeStamp; times.drawn = 0; }, true);
  new MutationObserver(() => {
    const now = performance.now();
    if (document.querySelector('#root > *')) times.first ??= now;
    if (document.querySelector('[role=tab]')) times.tabs ??= now;
    const text = document.body?.textContent ?? '';
    if (!times.drawn && times.sign && text.includes(times.sign)) times.drawn = now;
  }).observe(document, { childList: true, subtree: true });`;
/**
 * `WATCH` creates this object anew in each loaded page; the declaration serves just the types of
 * the callbacks below. `first` and `tabs` keep their first value, counted from the start of the
 * navigation, while `tap` and `drawn` are reset by each click.
 */
declare const times: { first: number; tabs: number; tap: number; drawn: number; sign: string };

const stop = await setup();
const profile = mkdtempSync(join(tmpdir(), 'profile-'));
/**
 * A persistent context keeps its cache in the profile folder, so later pages can reuse what the
 * first one has loaded.
 */
const browser = await chromium.launchPersistentContext(profile, {
  executablePath: chromiumPath(),
  viewport: { width: 375, height: 812 },
  hasTouch: true,
});
// Registered on the context, so that it runs in each page opened from here on, before the page's
// own scripts.
await browser.addInitScript(WATCH);

async function start(): Promise<Page> {
  const page = await browser.newPage();
  await page.goto(`${address()}/app`);
  await page.getByRole('tab').first().waitFor();
  return page;
}

/**
 * Adds up the uncompressed sizes of the scripts requested before the first element appeared in
 * `#root`. A script requested earlier counts in full, even if it arrived after that moment.
 */
const scriptBeforeDrawing = (page: Page): Promise<number> =>
  page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < times.first)
      .reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0),
  );

/** Measures the time from a tap until a text of the new screen is visible. */
async function timeTap(page: Page, role: 'tab' | 'button', name: string, sign: string) {
  await page.waitForTimeout(1000);
  // The observer looks for the text alone, so a text already present would yield a time that has
  // nothing to do with the tap.
  if (await page.getByText(sign).count()) throw new Error(`"${sign}" is there before the tap`);
  // The observer ignores changes while no sign is set, so this must precede the tap. The click
  // then resets `drawn` to 0, and the first change that finds the text fills it: a tap at 5,000
  // and a text at 5,120 give 120 ms.
  await page.evaluate((text) => Object.assign(times, { sign: text }), sign);
  await page.getByRole(role, { name }).first().click();
  await page.waitForFunction(() => times.drawn);
  const time = await page.evaluate(() => times.drawn - times.tap);
  console.log(`first opening of ${name}: ${time.toFixed(0)} ms (at most 200)`);
}

try {
  const first = await start();
  const bytes = await scriptBeforeDrawing(first);
  console.log(`script before the first drawing: ${(bytes / 1000).toFixed(0)} kB (at most 900)`);
  await logIn(first, '13800009000');
  await first.close();

  const starts: number[] = [];
  // The earlier visit has already filled the cache, so these nine starts describe a returning
  // user.
  for (let run = 0; run < 9; run++) {
    const page = await start();
    starts.push(await page.evaluate(() => times.tabs));
    await page.close();
  }
  console.log(`tab bar after opening the page: ${median(starts).toFixed(0)} ms (at most 700)`);

  const page = await start();
  await timeTap(page, 'tab', '素材提取', '提取素材');
  await timeTap(page, 'button', '下载管理', '同时下载数');
} finally {
  await browser.close();
  await stop();
  // Comes after closing, because the browser uses this folder as long as it runs.
  rmSync(profile, { recursive: true, force: true });
}
