// Measures how many frames are dropped while dragging in a tool, in a production build, compared
// with the same moves over its header.
import { join } from 'node:path';
import type { Locator, Page } from 'playwright-core';
import { locators } from '../support/locators.ts';
import { openOwnPhone } from '../support/ownPhone.ts';
import { openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { ffmpeg } from '../support/tools.ts';
import { droppedShare, droppedShareOf, watchFrames } from './benchPage.ts';

/** For each route, the test ids of the elements to drag. */
const drags = {
  AudioClip: ['playhead', 'trim-start'],
  AudioSubsection: ['playhead'],
  VideoClipCanvas: ['crop-ml', 'playhead', 'trim-start'],
  VideoCompress: ['level-thumb'],
  VideoGif: ['trim-start'],
  VideoKeyframeAnimation: ['playhead'],
  VideoLivePhoto: ['mark-end'],
};
/**
 * A share from 0 to 1: 0.02 is printed as 2 %, and 3 dropped frames out of 100 would exceed it.
 */
const LIMIT = 0.02;

const percent = (share: number) => `${(share * 100).toFixed(1)} % of the frames dropped`;

/**
 * A share above the limit sets the exit code without throwing, so the remaining drags are still
 * measured and the cleanup runs as usual.
 */
async function measure(name: string, target: Locator, holdMs?: number): Promise<void> {
  const share = await droppedShareOf(target, holdMs);
  console.log(`${name}: ${percent(share)} (limit ${LIMIT * 100} %)`);
  if (share > LIMIT) process.exitCode = 1;
}

/** Measures dragging a tile among twelve, and a handle and a slider in a sheet. */
async function measureSplice(page: Page, videoPath: string): Promise<void> {
  const { button } = locators(() => page);
  await openRoute(page, 'VideoSplice', { videoPaths: Array(12).fill(videoPath) });
  // `nth` counts from zero, so this waits for the twelfth thumbnail, one for each tile.
  await page.locator('img[src*="clip_thumbnail"]').nth(11).waitFor({ state: 'attached' });
  // The moves over the header are a baseline: they are printed for comparison and have no limit.
  console.log(`VideoSplice, over its header: ${percent(await droppedShare(page, 100, 4))}`);
  await measure('VideoSplice, dragging a tile', button('视频2'), 500);
  await button('裁切时长').click();
  // Frames still arriving for the strip would otherwise be counted against the handle.
  await page.locator('img[src*="frame_007"]').waitFor({ state: 'attached' });
  await measure('VideoSplice, dragging a handle', page.getByTestId('trim-start'));
  await button('确定').click();
  await button('滤镜').click();
  await button('柔肤').click();
  await measure('VideoSplice, dragging a slider', page.getByLabel('强度', { exact: true }));
}

const stop = await setup();
const { page, folder, close } = await openOwnPhone();
try {
  const videoPath = join(folder, 'DCIM/Camera/clip.mp4');
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=1280x720:d=10', '-preset', 'ultrafast'];
  ffmpeg(...source, '-pix_fmt', 'yuv420p', videoPath);
  const audioPath = join(folder, 'Download/tone.mp3');
  ffmpeg('-f', 'lavfi', '-i', 'sine=d=10', audioPath);
  await watchFrames(page);

  // Each route receives both files, so that one loop serves audio and video tools. A round opens
  // the tool, waits for its content, takes the baseline over the header, drags each element and
  // goes back.
  for (const [route, ids] of Object.entries(drags)) {
    await openRoute(page, route, { videoPath, audioPath });
    // Wait until the frame strip is complete.
    const last = route.startsWith('Audio') ? '[data-testid=playhead]' : 'img[src*="frame_007"]';
    // `attached` asks just for presence in the document, so a last frame outside the visible part
    // of the strip counts too. Audio tools are taken as ready when their playhead exists.
    await page.locator(last).waitFor({ state: 'attached' });
    console.log(`${route}, over its header: ${percent(await droppedShare(page, 100, 4))}`);
    for (const id of ids) await measure(`${route}, dragging ${id}`, page.getByTestId(id));
    // `exact` excludes longer names that contain the word, and `last` takes the button that comes
    // latest in the document if several screens have one.
    await page.getByRole('button', { name: '返回', exact: true }).last().click();
  }
  await measureSplice(page, videoPath);
} finally {
  await close();
  await stop();
}
