// From opening the app to its first tab, in a browser that has opened it before: the configuration is stored.
import { address, launchBrowser } from './browser.ts';
import setup from './setup.ts';

const stop = await setup();
const browser = await launchBrowser();
const phone = await browser.newContext({ viewport: { width: 375, height: 812 }, hasTouch: true });

/** Milliseconds until something of the page can be seen. */
async function open(url: string, sign: string): Promise<number> {
  const page = await phone.newPage();
  const begin = performance.now();
  await page.goto(url, { waitUntil: 'commit' });
  await page.locator(sign).first().waitFor();
  const time = performance.now() - begin;
  await page.close();
  return time;
}
const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1]!;

try {
  const app = () => open(`${address()}/app`, '[role=tab]');
  console.log(`first start: ${(await app()).toFixed(0)} ms`);
  const [starts, plain]: [number[], number[]] = [[], []];
  for (let run = 0; run < 9; run++) {
    starts.push(await app());
    plain.push(await open('data:text/html,<p>plain</p>', 'p'));
  }
  const [time, least] = [median(starts), median(plain)];
  console.log(
    `start with a stored configuration: ${time.toFixed(0)} ms (at most 1500), ${(time / least).toFixed(0)} × a plain page`,
  );
} finally {
  await browser.close();
  await stop();
}
