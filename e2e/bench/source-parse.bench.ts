/*
 * Times how soon an extraction's result is visible after its response, then measures scrolling
 * through a long list. A script added before navigation wraps the page's `fetch` to note when the
 * response body has arrived. The median of nine runs is held against the limit, while the maximum
 * is just printed. The list is loaded up to 2,000 entries before the frame watch starts, so that
 * loading stays out of the scroll figures.
 */
import type { Page } from 'playwright-core';
import { address, launchBrowser } from '../support/browser.ts';
import { locators } from '../support/locators.ts';
import { logIn } from '../support/ownPhone.ts';
import setup from '../support/setup.ts';
import { measureScrolling, median, watchFrames } from './benchPage.ts';

const LIMIT_MS = 100;

/**
 * Runs in the page: `untilShown` returns the time from the extraction's response until its result
 * is visible.
 */
const watchResults = `
  const { fetch } = window;
  let answeredAt;
  window.fetch = async (url, options) => {
    const answer = await fetch(url, options);
    if (!String(options?.body).includes('/api/source-parse/mix')) return answer;
    const text = await answer.text();
    answeredAt = performance.now();
    return new Response(text, answer);
  };
  window.untilShown = (text) => new Promise((resolve) => {
    answeredAt = undefined;
    const find = '//*[text()="' + text + '"]';
    requestAnimationFrame(function look() {
      const isThere = answeredAt && document.evaluate(
        find, document, null, XPathResult.FIRST_ORDERED_NODE_TYPE,
      ).singleNodeValue;
      // The frame has been rendered when the next one begins.
      requestAnimationFrame(isThere ? (now) => resolve(now - answeredAt) : look);
    });
  });`;
declare global {
  interface Window {
    untilShown(text: string): Promise<number>;
  }
}

async function extract(page: Page, link: string): Promise<void> {
  const { button } = locators(() => page);
  await page.getByPlaceholder('在这里粘贴素材链接...').fill(link);
  await button('提取素材').click();
}

async function measureResult(page: Page, link: string, sign: string): Promise<number> {
  // Not awaited until the extraction has begun: `untilShown` first clears the previous response
  // time, and has to do so before the click can bring a new response.
  const shown = page.evaluate((text) => window.untilShown(text), sign);
  await extract(page, link);
  return shown;
}

const stop = await setup();
const browser = await launchBrowser();
try {
  const page = await browser.newPage({ viewport: { width: 375, height: 812 }, hasTouch: true });
  const { button } = locators(() => page);
  await page.addInitScript(watchResults);
  await page.goto(`${address()}/app`);
  await logIn(page, '13800004321');
  await page.getByRole('tab', { name: '素材提取' }).click();
  await button('粘贴链接').click();

  const times: number[] = [];
  for (let run = 0; run < 9; run++) {
    // A result left from the previous round would be found as soon as the new response arrives,
    // and the time would be too short.
    await button('清空').click();
    times.push(
      await measureResult(page, `https://v.qiantan.example.com/ok/noodles?${run}`, '清晰度设置'),
    );
  }
  const usual = Math.round(median(times));
  const longest = Math.round(Math.max(...times));
  console.log(
    `result on the screen: ${usual} ms after the response, ${longest} at most (limit ${LIMIT_MS})`,
  );
  // Setting the exit code instead of leaving lets the scroll measurement and the cleanup still
  // run.
  if (usual > LIMIT_MS) process.exitCode = 1;

  await extract(page, 'https://www.qiantan.example.com/ok/user/laochen');
  await button('展开').click();
  // Each total is awaited after its click, so the next round cannot start while the list still has
  // its old length.
  for (const total of [1000, 1500, 2000]) {
    await page.mouse.move(180, 600);
    // The wheel acts on what lies under the pointer, which is why the mouse moves over the list
    // first.
    while (!(await button('点击加载更多数据').isVisible())) await page.mouse.wheel(0, 50_000);
    await button('点击加载更多数据').click();
    await page.getByText(`共 ${total} 个，选中 ${total} 个`).waitFor();
  }
  await button('回到顶部').click();
  await button('展开').click();
  await watchFrames(page);
  // Wait until the visible covers have loaded.
  await page.waitForTimeout(3000);
  await measureScrolling(page);
} finally {
  await browser.close();
  await stop();
}
