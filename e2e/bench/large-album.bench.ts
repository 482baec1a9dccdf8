// Measures an album of 3,000 new photos, and one of as many videos: how soon thumbnails appear
// after a long scroll, and whether they delay other requests.
import { copyFileSync } from 'node:fs';
import { join } from 'node:path';
import { openOwnPhone } from '../support/ownPhone.ts';
import { answerNext, openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { ffmpeg } from '../support/tools.ts';

const FILES = 3000;

/** Resolves with the milliseconds until all visible thumbnails have loaded. */
const tilesShown = `new Promise((resolve) => {
  const started = performance.now();
  const look = () => {
    const tiles = [...document.querySelectorAll('[aria-label^="file"]')];
    const shown = tiles.map((tile) => tile.querySelector('img')).filter((image) => {
      const { top, bottom } = image.getBoundingClientRect();
      return bottom > 0 && top < innerHeight;
    });
    if (shown.length > 20 && shown.every((image) => image.naturalWidth)) resolve(performance.now() - started);
    else requestAnimationFrame(look);
  };
  look();
})`;

/**
 * Times one round trip from the page to the phone's server. It is a string because `__phone`
 * exists only in the page.
 */
const request = `(async () => {
  const started = performance.now();
  await fetch('/phone/' + __phone.key + '/alive');
  return performance.now() - started;
})()`;

/** Opens a tool whose album has 3,000 copies of one file, and scrolls for some seconds. */
async function measureAlbum(tool: string, ending: string, frames: number, seconds: number) {
  // Each album gets a phone of its own, so the photos are not in the album of the videos.
  const { page, folder, close } = await openOwnPhone();
  try {
    // Names start with "file" because the tiles are found by labels that start with it.
    const at = (count: number) => join(folder, `DCIM/Camera/file${count}${ending}`);
    const source = ['-f', 'lavfi', '-i', 'testsrc2=s=1920x1080'];
    ffmpeg(...source, '-frames:v', `${frames}`, at(0));
    // Encodes once and copies the result, which is much quicker than 3,000 runs of FFmpeg. Each
    // copy still has its own path.
    for (let count = 1; count < FILES; count++) copyFileSync(at(0), at(count));
    await answerNext(page, 'permission', 'granted');
    await openRoute(page, tool);
    // This time is the yardstick for the tiles after the scroll.
    const first = await page.evaluate<number>(tilesShown);

    await page.mouse.move(180, 500);
    // Ten turns of 700 points per second: 28 seconds scroll by up to 196,000 points, and 6 seconds
    // by up to 42,000.
    for (let wheel = 0; wheel < 10 * seconds; wheel++) {
      await page.mouse.wheel(0, 700);
      await page.waitForTimeout(100);
    }
    // Both start together, so the request has to compete with the thumbnails that are still
    // loading.
    const [answered, later] = await Promise.all([
      page.evaluate<number>(request),
      page.evaluate<number>(tilesShown),
    ]);
    // The label of the last tile in the page shows how far the scroll has come.
    const last = await page.getByLabel(/^file/).last().getAttribute('aria-label');
    console.log(`the album's first tiles: ${first.toFixed(0)} ms`);
    console.log(
      `after ${seconds} s of scrolling, at ${last}: ${later.toFixed(0)} ms (at most twice as long)`,
    );
    console.log(`a request meanwhile: ${answered.toFixed(0)} ms (at most 500)`);
    // If the first tiles took 400 ms, the later ones may take 800 ms.
    if (later > 2 * first || answered > 500) process.exitCode = 1;
  } finally {
    await close();
  }
}

const stop = await setup();
try {
  await measureAlbum('ImageClip', '.jpg', 1, 28);
  // Five frames make a very short video, which keeps the 3,000 copies small.
  await measureAlbum('VideoMirror', '.mp4', 5, 6);
} finally {
  await stop();
}
