import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import type { CDPSession, Locator, Page } from 'playwright-core';
import { build, preview, transformWithOxc } from 'vite';
import { launchBrowser } from '../support/browser.ts';

/** Returns the median, because some tries are spoiled when the machine is busy. */
export const median = (values: number[]): number =>
  values.toSorted((a, b) => a - b)[values.length >> 1]!;

/**
 * Makes a production build of a page from e2e/bench/measured, and opens it in a window of a phone's
 * size for `measure`.
 */
export async function measurePage(
  script: string,
  measure: (page: Page) => Promise<void>,
): Promise<void> {
  const outDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const source = { root: 'e2e/bench/measured', configFile: resolve('vite.config.ts') };
  const handler = (html: string) => html.replace('%SCRIPT%', script);
  await build({
    ...source,
    plugins: [{ name: 'measured-script', transformIndexHtml: { order: 'pre', handler } }],
    logLevel: 'error',
    build: { outDir, emptyOutDir: true },
  });
  const server = await preview({
    ...source,
    build: { outDir },
    preview: { port: Number(process.env.PORT ?? 4190), host: '127.0.0.1' },
  });
  const browser = await launchBrowser();
  try {
    const page = await browser.newPage({ viewport: { width: 375, height: 812 }, hasTouch: true });
    await page.goto(server.resolvedUrls!.local[0]!);
    await measure(page);
  } finally {
    await browser.close();
    await server.close();
    rmSync(outDir, { recursive: true, force: true });
  }
}

/** Injects `frameWatch` into the app's page. The pages of e2e/bench/measured load it themselves. */
export async function watchFrames(page: Page): Promise<void> {
  const { code } = await transformWithOxc(readFileSync('e2e/bench/frames.ts', 'utf8'), 'frames.ts');
  await page.addScriptTag({ type: 'module', content: code });
  await page.waitForFunction(() => 'frameWatch' in globalThis);
}

/** Seconds of CPU time that the page's main thread has used. */
async function workOf(session: CDPSession): Promise<number> {
  const { metrics } = await session.send('Performance.getMetrics');
  return metrics.find(({ name }) => name === 'TaskDuration')!.value;
}

const SCROLL_MS = 3000;

/**
 * Scrolls by 9,000 points in three seconds, several times. Returns a description of the dropped
 * frames, and of the page's own share in them, with this share in percent.
 */
async function scroll(page: Page): Promise<{ report: string; work: number }> {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const tries: { share: number; longest: number; work: number }[] = [];
  while (tries.length < 5) {
    const before = await workOf(session);
    await page.evaluate(() => frameWatch.startFrames());
    await session.send('Input.synthesizeScrollGesture', {
      x: 180,
      y: 600,
      yDistance: -9000,
      speed: 3000,
      gestureSourceType: 'mouse',
      preventFling: true,
    });
    const frames = await page.evaluate(() => frameWatch.stopFrames());
    const work = ((await workOf(session)) - before) * 1000;
    tries.push({ ...frames, work: work / SCROLL_MS });
  }
  const share = median(tries.map((one) => one.share)) * 100;
  const longest = median(tries.map((one) => one.longest));
  const work = median(tries.map((one) => one.work)) * 100;
  const report = `${share.toFixed(1)} % of the frames dropped, longest wait ${longest.toFixed(1)} frames, page busy for ${work.toFixed(0)} % of the time`;
  return { report, work };
}

/**
 * Measures scrolling of the page's list, and then of plain elements for comparison. The list may
 * keep the page busy for `limit` percent of the time.
 */
export async function measureScrolling(page: Page, limit?: number): Promise<void> {
  const { report, work } = await scroll(page);
  console.log(`scrolling the list: ${report}${limit ? ` (limit ${limit} %)` : ''}`);
  if (limit && work > limit) process.exitCode = 1;
  await page.evaluate(() => frameWatch.showPlainElements());
  console.log(`scrolling plain elements: ${(await scroll(page)).report}`);
}

/**
 * Returns the fraction of dropped frames while the element at this point is dragged to the right
 * and back.
 */
export async function droppedShare(page: Page, x: number, y: number, holdMs = 0): Promise<number> {
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.waitForTimeout(holdMs);
  await page.evaluate(() => frameWatch.startFrames());
  // The browser renders a frame per move, so this takes three seconds.
  await page.mouse.move(x + 120, y, { steps: 90 });
  await page.mouse.move(x, y, { steps: 90 });
  const { share } = await page.evaluate(() => frameWatch.stopFrames());
  await page.mouse.up();
  return share;
}

/** Like `droppedShare`, for the centre of an element. Returns the median of three drags. */
export async function droppedShareOf(target: Locator, holdMs?: number): Promise<number> {
  const shares: number[] = [];
  while (shares.length < 3) {
    // Waits until a sheet has stopped moving. No handle covers this part of a playhead.
    await target.hover({ position: { x: 16, y: 12 } });
    const { x, y, width, height } = (await target.boundingBox())!;
    shares.push(await droppedShare(target.page(), x + width / 2, y + height / 2, holdMs));
  }
  return median(shares);
}
