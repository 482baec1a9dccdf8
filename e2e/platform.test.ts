import { execFileSync, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it, onTestFinished } from 'vitest';
import { freePort } from '../scripts/freePort.mjs';
import { closeBrowser, openPage } from './support/browser.ts';
import { answerNext } from './support/phone.ts';

const folder = join(process.env.PHONE_DIR!, '../platform');
/**
 * The port also names Vite's cache folder, which is deleted at the end. Parallel runs therefore do
 * not share a cache.
 */
const port = await freePort();
const phone = spawn(process.execPath, ['--import', 'tsx', 'phone/main.ts', '--dev'], {
  stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
  env: {
    ...process.env,
    PORT: `${port}`,
    PHONE_DIR: folder,
    PHONE_TESTING: '1',
    PHONE_SAMPLES: '0',
  },
});
let page: Page;

/** Opens the app's page with this journey's own screen instead of the app. */
async function open(): Promise<Page> {
  const opened = await openPage();
  await opened.route('**/src/app/App.tsx*', (route) =>
    route.fulfill({
      contentType: 'text/javascript',
      body: "export { App } from '/e2e/support/platform/App.tsx';",
    }),
  );
  // The route has to be in place before this, or the page would load the real app. The star at the
  // end of its pattern covers a query that Vite may append to the module's address.
  await opened.goto(`http://localhost:${port}/app`);
  await opened.getByText('picture 40×30').waitFor();
  return opened;
}

const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
const told = () => page.getByTestId('told').innerText();
/**
 * Waits for a text in the told element, whereas told returns what is there right now. Things that
 * must not have happened are checked with told after a wait has shown that the action is over.
 */
const sees = (text: string | RegExp) =>
  page.getByTestId('told').filter({ hasText: text }).waitFor();

beforeAll(async () => {
  for (const name of ['Pictures', 'Movies']) mkdirSync(join(folder, name), { recursive: true });
  const picture = ['-f', 'lavfi', '-i', 'color=red:s=40x30', '-frames:v', '1'];
  const clip = ['-f', 'lavfi', '-i', 'testsrc=s=160x90:d=6', '-pix_fmt', 'yuv420p'];
  // The name contains a space, a hash and a percent sign on purpose. An address built from it
  // without escaping would not find the file, and open would wait in vain for the size of the
  // picture.
  execFileSync('ffmpeg', [
    '-v',
    'error',
    ...picture,
    '-update',
    '1',
    join(folder, 'Pictures/a #1%.png'),
  ]);
  execFileSync('ffmpeg', ['-v', 'error', ...clip, join(folder, 'Movies/clip.mp4')]);
  await once(phone, 'message');
  // The first visit makes Vite bundle the dependencies.
  await (await open()).close();
  // By now the dependencies are bundled, so this page is not reloaded in the middle of a test.
  page = await open();
});
afterAll(async () => {
  await closeBrowser();
  phone.kill();
  rmSync(`node_modules/.vite/${port}`, { recursive: true, force: true });
});

it('dependencies use the same react-native as the app', async () => {
  const loaded = await page.evaluate(() =>
    performance.getEntriesByType('resource').map(({ name }) => name),
  );
  // A second copy would have its own listeners and state, which the app's copy knows nothing
  // about.
  expect(loaded.filter((name) => name.includes('/react-native/index.web.ts'))).toHaveLength(1);
  const dependencies = loaded.filter((name) => name.includes('/deps/'));
  const sources = await Promise.all(dependencies.map(async (name) => (await fetch(name)).text()));
  // The name listenToScrolling serves as a marker for the app's react-native. A bundled dependency
  // containing it would have brought in a copy of its own.
  expect(sources.filter((text) => text.includes('listenToScrolling'))).toEqual([]);
});

it('the back key goes to the top layer, then to the latest listener', async () => {
  const modal = page.getByText('in the modal');
  // The modal must close by the Escape key as well as by the browser's back, and the listeners of
  // the screen must hear of neither.
  for (const back of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
    await press('open');
    await modal.waitFor();
    await back();
    await modal.waitFor({ state: 'detached' });
    expect(await told()).not.toContain('back');
  }
  // With no modal open, the same step reaches the listeners. Only the one added last may answer.
  await page.goBack();
  await sees('back newer');
  expect(await told()).not.toContain('back older');
});

it('a scroll view that shrinks keeps the focused field visible', async () => {
  await press('open');
  // Closes the modal even if the test fails, so the next one finds the screen uncovered.
  onTestFinished(() => page.keyboard.press('Escape'));
  const field = page.getByPlaceholder('field');
  await field.click();
  // Asks which element lies 5 pixels inside the lower left corner of the field. It is the field
  // itself only if that corner is neither scrolled away nor covered.
  const isVisible = () =>
    field.evaluate((input) => {
      const { x, bottom } = input.getBoundingClientRect();
      return document.elementFromPoint(x + 5, bottom - 5) === input;
    });
  await expect.poll(isVisible).toBe(true);
});

it('a pager reports the start, end and rest of a swipe, without pressing anything', async () => {
  const pager = page.getByTestId('pager');
  const { x, y } = (await pager.boundingBox())!;
  await page.mouse.move(x + 300, y + 20);
  await page.mouse.down();
  // Swipes 150 pixels to the left in several steps, like a finger. A single jump would give the
  // pager no movement to follow.
  await page.mouse.move(x + 150, y + 20, { steps: 8 });
  await page.mouse.up();
  // The end of the text must be exactly these three entries. A press caused by the swipe would
  // follow them and break the match.
  await sees(/drag\nlet go\npage 1$/);
  await page.mouse.click(x + 100, y + 20);
  await sees(/page 1\ntap$/);
  // On a busy machine, the event of an earlier scroll arrives during the next click.
  await page.mouse.down();
  // A scroll event between press and release imitates that delay. The tap has to count all the
  // same.
  await pager.dispatchEvent('scroll');
  await page.mouse.up();
  await sees(/tap\ntap$/);
});

it('pull to refresh does not press a row', async () => {
  const { x, y } = (await page.getByText('row', { exact: true }).boundingBox())!;
  await page.mouse.move(x + 5, y + 5);
  await page.mouse.down();
  // Pulls 150 pixels down from a row. The release must end the pull and not be taken for a press
  // on the row where it began.
  await page.mouse.move(x + 5, y + 150, { steps: 8 });
  await page.mouse.up();
  await sees('refresh');
  expect(await told()).not.toContain('row pressed');
});

it('seeks in a local video, and saves a snapshot of the view', async () => {
  // The clip made in beforeAll is 6 seconds long and 160 pixels wide, and the player has to report
  // both before a seek makes sense.
  await sees('video 6 160');
  await press('seek');
  await sees('at 4');
  await press('capture');
  await sees('captured');
  const pixels = execFileSync('ffmpeg', [
    ...['-v', 'error', '-i', join(folder, 'cache/shown.png')],
    ...['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-'],
  ]);
  // 375 × 40 points at twice the resolution: the picture, the video, the ground.
  const at = (x: number) => [...pixels.subarray((40 * 750 + x) * 3, (40 * 750 + x) * 3 + 3)];
  // Twice 375 by twice 40 pixels with three bytes each are 180000 bytes. The function at reads row
  // 40, the middle: x = 40 starts at byte (40 × 750 + 40) × 3 = 90120.
  expect(pixels).toHaveLength(750 * 80 * 3);
  // A precision of -1 allows a difference of less than 5, because the conversion of the colours
  // shifts red slightly.
  expect(at(40)).toEqual([expect.closeTo(254, -1), expect.closeTo(0, -1), expect.closeTo(0, -1)]);
  // The content of the video frame is not fixed here. It only must not be the blue ground, which
  // would mean that the video is missing from the snapshot.
  expect(at(160)).not.toEqual([0, 0, 255]);
  expect(at(600)).toEqual([0, 0, 255]);
});

it('shows a system dialog, and accepts a preset answer', async () => {
  await press('ask');
  await page.getByRole('button', { name: '不允许', exact: true }).click();
  await sees('denied');
  // The answer must be preset before the question is asked, and then no dialog needs a click.
  await answerNext(page, 'permission', 'granted');
  await press('ask');
  await sees('granted');
});

it('opens a page that forbids frames in a separate window', async () => {
  // A tiny local site that refuses to be framed. Port 0 lets the system choose a free one, which
  // is known only after the listening event.
  const site = createServer((_, response) => {
    response.setHeader('x-frame-options', 'DENY').end('alone');
  }).listen(0, '127.0.0.1');
  await once(site, 'listening');
  const url = `http://127.0.0.1:${(site.address() as AddressInfo).port}/`;
  await page.evaluate((address) => sessionStorage.setItem('unframed', address), url);
  // Starts waiting before the press, since a window that opens in between would be missed.
  const opened = page.waitForEvent('popup');
  await press('browse');
  const other = await opened;
  expect(other.url()).toBe(url);
  await other.close();
  site.close();
});

it('keeps a value that was stored right before the page closed', async () => {
  await press('keep');
  // The wait is the whole check: if the text does not appear, the test fails by its timeout.
  await page.getByText('kept 300000').waitFor();
});
