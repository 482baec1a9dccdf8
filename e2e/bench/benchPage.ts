import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import type { Page } from 'playwright-core';
import { build, preview, transformWithOxc } from 'vite';
import { launchBrowser } from '../support/browser.ts';

/** Builds a page around a script of e2e/bench/measured for production and measures it in a window of a phone's size. */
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

/** Gives the app's own page the `frameWatch` that the measured pages load themselves. */
export async function watchFrames(page: Page): Promise<void> {
  const { code } = await transformWithOxc(readFileSync('e2e/bench/frames.ts', 'utf8'), 'frames.ts');
  await page.addScriptTag({ type: 'module', content: code });
  await page.waitForFunction(() => 'frameWatch' in globalThis);
}

/** Scrolls 9,000 points in three seconds and tells which frames that cost. */
async function scroll(page: Page): Promise<string> {
  const session = await page.context().newCDPSession(page);
  await page.evaluate(() => frameWatch.startFrames());
  await session.send('Input.synthesizeScrollGesture', {
    ...{ x: 180, y: 600, yDistance: -9000, speed: 3000 },
    ...{ gestureSourceType: 'mouse', preventFling: true },
  });
  const { share, longest } = await page.evaluate(() => frameWatch.stopFrames());
  return `${(share * 100).toFixed(1)} % of the frames dropped, longest wait ${longest.toFixed(1)} frames`;
}

/** Scrolls the page's list, and then as many plain elements, which shows what the machine itself can do. */
export async function measureScrolling(page: Page): Promise<void> {
  console.log(`scrolling the list: ${await scroll(page)}`);
  await page.evaluate(() => frameWatch.showPlainElements());
  console.log(`scrolling plain elements: ${await scroll(page)}`);
}

/** The share of the frames that is dropped while that point is dragged to the right and back. */
export async function droppedShare(page: Page, x: number, y: number, holdMs = 0): Promise<number> {
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.waitForTimeout(holdMs);
  await page.evaluate(() => frameWatch.startFrames());
  // The browser answers each move with a frame, so this takes three seconds.
  await page.mouse.move(x + 120, y, { steps: 90 });
  await page.mouse.move(x + 30, y, { steps: 90 });
  const { share } = await page.evaluate(() => frameWatch.stopFrames());
  await page.mouse.up();
  return share;
}
