// Measures how fast three hours of subtitles open and scroll, and the longest task while an AI tool
// streams 20,000 characters.
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { address, launchBrowser } from '../support/browser.ts';
import { locators } from '../support/locators.ts';
import { logIn } from '../support/ownPhone.ts';
import { answerNext } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { ffmpeg } from '../support/tools.ts';
import { measureScrolling, watchFrames } from './benchPage.ts';

/** Resolves with the time from the next tap to the rendered frame with the second subtitle. */
const untilSubtitles = `new Promise((resolve) => addEventListener('pointerup', ({ timeStamp }) => {
  requestAnimationFrame(function look() {
    const isThere = document.evaluate(
      '//*[text()="00:03"]', document, null, XPathResult.FIRST_ORDERED_NODE_TYPE,
    ).singleNodeValue;
    requestAnimationFrame(isThere ? () => resolve(performance.now() - timeStamp) : look);
  });
}, { once: true, capture: true }))`;

/**
 * Long tasks are reported from 50 ms on, so `longest` stays 0 if none occurs, and the output then
 * reads "under 50".
 */
const watchLongTasks = `window.longest = 0;
  void new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) longest = Math.max(longest, duration);
  }).observe({ type: 'longtask' })`;

/**
 * Takes a generated silent file through the whole transcription and returns once the export button
 * is there. It can run again on the same page, because the pattern matches the label for choosing
 * a file as well as the one for choosing another. `PHONE_DIR` must be set.
 */
async function transcribeSilence(page: Page, seconds: number): Promise<void> {
  const { button } = locators(() => page);
  const name = `${seconds}.flac`;
  const file = join(process.env.PHONE_DIR!, 'Music', name);
  // The low rate keeps long files cheap: three hours at 4,000 Hz are 43.2 million samples.
  ffmpeg('-f', 'lavfi', '-i', `anullsrc=r=4000:cl=mono:d=${seconds}`, file);
  // The answer has to be ready before the click that opens the file dialog.
  await answerNext(page, 'documents', { uri: `file://${file}`, name });
  await page.getByRole('button', { name: /从文件中选择|重新选择/ }).click();
  await page.getByText(name).waitFor();
  await button('音频提取文字').click();
  await button('导出').waitFor({ timeout: 120_000 });
}

const stop = await setup();
const browser = await launchBrowser();
try {
  const page = await browser.newPage({ viewport: { width: 375, height: 812 }, hasTouch: true });
  const { button, tab } = locators(() => page);
  await page.goto(`${address()}/app`);
  await logIn(page, '13800009102');
  await tab('转文字').click();
  await page.getByRole('switch', { name: '生成字幕' }).click();
  await page.getByTestId('audio_to_text').click();

  await transcribeSilence(page, 3700);
  await tab('AI工具').click();
  await button('开始 AI 改写').click();
  await button('复制文字').waitFor();
  // The observer sees just the tasks after this point, so opening the screen does not count.
  await page.evaluate(watchLongTasks);
  // A trial click waits until the button could be clicked but does not click it, which serves here
  // as the end of the stream.
  await button('复制文字').click({ trial: true, timeout: 60_000 });
  const count = await page
    .getByText(/^共\d+字$/)
    .last()
    .innerText();
  const longest = await page.evaluate<number>('longest');
  console.log(`streaming (${count}): longest task ${longest || 'under 50'} ms (limit 50)`);
  await button('返回').click();

  await transcribeSilence(page, 3 * 3600);
  // Awaiting this here would never end, since it resolves after the tap on the next line. The
  // listener has to be in the page before that tap.
  const opened = page.evaluate<number>(untilSubtitles);
  await tab('字幕').click();
  console.log(`3,000 subtitles open in ${Math.round(await opened)} ms (limit 300)`);
  if (longest > 50 || (await opened) > 300) process.exitCode = 1;
  await page.waitForTimeout(2000);
  await watchFrames(page);
  await measureScrolling(page);
} finally {
  await browser.close();
  await stop();
}
