// How many frames a drag in a tool drops, in a production build, beside what the same moves cost over nothing.
import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { transformWithOxc } from 'vite';
import type {} from './frames.ts';
import { openOwnPhone } from './ownPhone.ts';
import { openRoute } from './phone.ts';
import setup from './setup.ts';

/** By route, the test ids of what is dragged to the right and back. */
const drags = {
  VideoClipCanvas: ['crop-ml', 'playhead', 'trim-start'],
  VideoCompress: ['level-thumb'],
};
const LIMIT = 0.02;

async function droppedShare(page: Page, x: number, y: number): Promise<number> {
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.evaluate(() => frameWatch.startFrames());
  // The browser answers each move with a frame, so this takes three seconds.
  await page.mouse.move(x + 120, y, { steps: 90 });
  await page.mouse.move(x + 30, y, { steps: 90 });
  const { share } = await page.evaluate(() => frameWatch.stopFrames());
  await page.mouse.up();
  return share;
}

const percent = (share: number) => `${(share * 100).toFixed(1)} % of the frames dropped`;

const stop = await setup();
const { page, folder, close } = await openOwnPhone();
try {
  const videoPath = join(folder, 'DCIM/Camera/clip.mp4');
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=1280x720:d=10', '-preset', 'ultrafast'];
  execFileSync('ffmpeg', ['-v', 'error', ...source, '-pix_fmt', 'yuv420p', videoPath]);
  const { code } = await transformWithOxc(readFileSync('e2e/frames.ts', 'utf8'), 'frames.ts');
  await page.addScriptTag({ type: 'module', content: code });

  for (const [route, ids] of Object.entries(drags)) {
    await openRoute(page, route, { videoPath });
    // The strip of frames is made first.
    await page.locator('img[src*="frame_007"]').waitFor({ state: 'attached' });
    console.log(`${route}, over its header: ${percent(await droppedShare(page, 100, 4))}`);
    for (const id of ids) {
      const { x, y, width, height } = (await page.getByTestId(id).boundingBox())!;
      const share = await droppedShare(page, x + width / 2, y + height / 2);
      console.log(`${route}, dragging ${id}: ${percent(share)} (limit ${LIMIT * 100} %)`);
      if (share > LIMIT) process.exitCode = 1;
    }
    await page.getByRole('button', { name: '返回', exact: true }).last().click();
  }
} finally {
  await close();
  await stop();
}
