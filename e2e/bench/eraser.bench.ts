// Measures how many frames are dropped by the hundredth stroke on a photo of 12 megapixels, in a
// production build.
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { openOwnPhone } from '../support/ownPhone.ts';
import { openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { ffmpeg } from '../support/tools.ts';
import { watchFrames } from './benchPage.ts';

const LIMIT = 0.02;

/** The browser renders a frame per move. */
async function stroke(page: Page, y: number, steps: number): Promise<void> {
  // Two moves of `steps` each: 90 steps give 180 frames to measure, and 5 steps make a quick
  // stroke.
  await page.mouse.move(40, y);
  await page.mouse.down();
  await page.mouse.move(330, y + 20, { steps });
  await page.mouse.move(60, y + 10, { steps });
  await page.mouse.up();
}

/**
 * Needs `watchFrames` to have run in this page, and counts only the frames during the stroke.
 */
async function droppedShare(page: Page, y: number): Promise<number> {
  await page.evaluate(() => frameWatch.startFrames());
  await stroke(page, y, 90);
  return (await page.evaluate(() => frameWatch.stopFrames())).share;
}

const percent = (share: number) => `${(share * 100).toFixed(1)} % of the frames dropped`;

const stop = await setup();
const { page, folder, close } = await openOwnPhone();
try {
  const photo = join(folder, 'DCIM/Camera/photo.jpg');
  ffmpeg('-f', 'lavfi', '-i', 'testsrc2=s=3000x4000', '-frames:v', '1', photo);
  await watchFrames(page);
  await openRoute(page, 'ImageWM', { imageUri: `file://${photo}` });
  await page.getByTestId('mask-canvas').waitFor();

  // Puts 99 strokes on the photo, from y = 80 down to y = 472, so that the measured one is the
  // hundredth.
  for (let count = 0; count < 99; count++) await stroke(page, 80 + count * 4, 5);
  // The same movement at the top edge, over the header, gives a figure to compare with the stroke
  // on the photo.
  console.log(`Eraser, over its header: ${percent(await droppedShare(page, 4))}`);
  const share = await droppedShare(page, 300);
  console.log(`Eraser, the hundredth stroke: ${percent(share)} (limit ${LIMIT * 100} %)`);
  // Sets the exit code without exiting, so the `finally` block still closes the phone and stops
  // the setup.
  if (share > LIMIT) process.exitCode = 1;
} finally {
  await close();
  await stop();
}
