// Measures an album of 3,000 new photos: how soon thumbnails appear after a long scroll, and
// whether they delay other requests.
import { execFileSync } from 'node:child_process';
import { copyFileSync } from 'node:fs';
import { join } from 'node:path';
import { openOwnPhone } from '../support/ownPhone.ts';
import { answerNext, openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';

const PHOTOS = 3000;

/** Resolves with the milliseconds until all visible thumbnails have loaded. */
const tilesShown = `new Promise((resolve) => {
  const started = performance.now();
  const look = () => {
    const shown = [...document.querySelectorAll('[aria-label^="photo"] img')].filter((image) => {
      const { top, bottom } = image.getBoundingClientRect();
      return bottom > 0 && top < innerHeight;
    });
    if (shown.length > 20 && shown.every((image) => image.naturalWidth)) resolve(performance.now() - started);
    else requestAnimationFrame(look);
  };
  look();
})`;

const request = `(async () => {
  const started = performance.now();
  await fetch('/phone/' + __phone.key + '/alive');
  return performance.now() - started;
})()`;

const stop = await setup();
const { page, folder, close } = await openOwnPhone();
try {
  const photo = join(folder, 'DCIM/Camera/photo0.jpg');
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=1920x1080', '-frames:v', '1', photo];
  execFileSync('ffmpeg', ['-v', 'error', ...source]);
  for (let count = 1; count < PHOTOS; count++) {
    copyFileSync(photo, join(folder, `DCIM/Camera/photo${count}.jpg`));
  }
  await answerNext(page, 'permission', 'granted');
  await openRoute(page, 'ImageClip');
  const first = await page.evaluate<number>(tilesShown);

  await page.mouse.move(180, 500);
  for (let wheel = 0; wheel < 280; wheel++) {
    await page.mouse.wheel(0, 700);
    await page.waitForTimeout(100);
  }
  const [answered, later] = await Promise.all([
    page.evaluate<number>(request),
    page.evaluate<number>(tilesShown),
  ]);
  const last = await page
    .getByLabel(/^photo/)
    .last()
    .getAttribute('aria-label');
  console.log(`the album's first tiles: ${first.toFixed(0)} ms`);
  console.log(
    `after 28 s of scrolling, at ${last}: ${later.toFixed(0)} ms (at most twice as long)`,
  );
  console.log(`a request meanwhile: ${answered.toFixed(0)} ms (at most 500)`);
  if (later > 2 * first || answered > 500) process.exitCode = 1;
} finally {
  await close();
  await stop();
}
