// Measures how soon Home appears with a cached configuration, and how smoothly it scrolls.

import { openOwnPhone } from '../support/ownPhone.ts';
import setup from '../support/setup.ts';
import { median, watchFrames } from './benchPage.ts';

/**
 * Runs in the page and checks the text after each change of the document. `??=` keeps the first
 * time, which `performance.now()` counts from the start of the navigation.
 */
const WATCH = `new MutationObserver(() => {
  if (document.querySelector('#root')?.textContent.includes('我的收藏')) globalThis.shownAt ??= performance.now();
}).observe(document, { childList: true, subtree: true });`;
declare const shownAt: number;

const stop = await setup();
const { page, close } = await openOwnPhone();
try {
  await page.getByText('我的收藏').waitFor();
  // An init script only takes effect from the next navigation, so the first load is not measured,
  // just the five reloads.
  await page.addInitScript(WATCH);
  const times: number[] = [];
  for (let run = 0; run < 5; run++) {
    await page.reload();
    await page.getByText('配音与音频').waitFor();
    times.push(await page.evaluate(() => shownAt));
  }
  console.log(
    `Home's content after opening the page: ${median(times).toFixed(0)} ms (at most 1000)`,
  );

  // Injected after the last reload, because a reload would remove it.
  await watchFrames(page);
  await page.waitForTimeout(1000);
  const session = await page.context().newCDPSession(page);
  async function scroll(what: string) {
    await page.evaluate(() => frameWatch.startFrames());
    // Scrolls down and back up, so each call starts from the same position. 2,600 points at 1,500
    // per second take about 1.7 seconds each way.
    for (const yDistance of [-2600, 2600]) {
      const gesture = { x: 5, y: 500, yDistance, speed: 1500, preventFling: true };
      await session.send('Input.synthesizeScrollGesture', {
        ...gesture,
        gestureSourceType: 'mouse',
      });
    }
    const { share } = await page.evaluate(() => frameWatch.stopFrames());
    console.log(`scrolling ${what}: ${(share * 100).toFixed(1)} % of the frames dropped`);
  }
  await scroll('Home (at most 2 %)');
  await scroll('Home a second time');
  // This replaces the page's content, so it has to come after the scrolls of Home.
  await page.evaluate(() => frameWatch.showPlainElements());
  await scroll('plain elements');
} finally {
  await close();
  await stop();
}
