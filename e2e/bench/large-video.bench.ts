// Measures how soon the frame strip of a long 4K recording is complete and, in a format that the
// browser cannot play, how soon a picture is visible.
import { join } from 'node:path';
import { openOwnPhone } from '../support/ownPhone.ts';
import { openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { ffmpeg } from '../support/tools.ts';
import { median } from './benchPage.ts';

/** Resolves with the milliseconds until the video, or a still of it, is visible. */
const pictureShown = `new Promise((resolve) => {
  const started = performance.now();
  const look = async () => {
    const video = document.querySelector('video');
    if (video?.poster) await Object.assign(new Image(), { src: video.poster }).decode();
    if (video?.poster || video?.readyState > 1) resolve(performance.now() - started);
    else requestAnimationFrame(look);
  };
  look();
})`;

const SECONDS = 90;
const STRIP_LIMIT = 1.5;

/** Resolves with the milliseconds from the loaded video to the last frame of its strip. */
const stripShown = `new Promise((resolve) => {
  let loaded = 0;
  const look = () => {
    if (document.querySelector('video')?.readyState) loaded ||= performance.now();
    if (document.querySelector('img[src*="frame_007"]')) resolve(performance.now() - loaded);
    else requestAnimationFrame(look);
  };
  look();
})`;

/**
 * Writes the same number of small pictures from key frames, which are the fastest to read, for
 * comparison.
 */
function keyFrames(videoPath: string, folder: string): void {
  const shares = Array.from({ length: 8 }, (_, index) => index);
  ffmpeg(
    ...shares.flatMap((share) => [
      ...['-skip_frame', 'nokey', '-ss', `${(share * SECONDS) / 8}`, '-i', videoPath],
    ]),
    ...shares.flatMap((share) => [
      ...['-map', `${share}:v`, '-frames:v', '1', '-vf', 'scale=240:-2', '-q:v', '10'],
      ...['-y', join(folder, `cache/key_${share}.jpg`)],
    ]),
  );
}

const stop = await setup();
const { page, folder, close } = await openOwnPhone();

/** Records three seconds with a key frame in each, and repeats them. */
function record(name: string, ...encoder: string[]): string {
  const short = join(folder, 'cache/short.mp4');
  const videoPath = join(folder, 'DCIM/Camera', name);
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=3840x2160:r=30:d=3', '-pix_fmt', 'yuv420p'];
  ffmpeg(...source, '-g', '30', '-preset', 'ultrafast', ...encoder, '-y', short);
  ffmpeg('-stream_loop', `${SECONDS / 3 - 1}`, '-i', short, '-c', 'copy', videoPath);
  return videoPath;
}

async function measureStrip(): Promise<void> {
  const videoPath = record('plain.mp4', '-c:v', 'libx264');
  const ratios: number[] = [];
  while (ratios.length < 3) {
    const started = performance.now();
    keyFrames(videoPath, folder);
    const least = performance.now() - started;
    await openRoute(page, 'VideoClipTime', { videoPath });
    ratios.push((await page.evaluate<number>(stripShown)) / least);
    await page.getByRole('button', { name: '返回', exact: true }).last().click();
    await page.locator('video').waitFor({ state: 'detached' });
  }
  const ratio = median(ratios);
  console.log(
    `the strip of 4K: ${ratio.toFixed(2)} times as many small key frames (limit ${STRIP_LIMIT})`,
  );
  if (ratio > STRIP_LIMIT) process.exitCode = 1;
}

try {
  await measureStrip();
  const hevc = ['-c:v', 'libx265', '-x265-params', 'log-level=error', '-tag:v', 'hvc1'];
  const videoPath = record('long.mp4', ...hevc);
  await openRoute(page, 'VideoMirror', { videoPath });
  const shown = await page.evaluate<number>(pictureShown);
  const started = Date.now();
  const refused = page.getByText('该视频无法播放').waitFor({ timeout: 300_000 });
  const isRefused = await Promise.race([
    refused.then(() => true),
    page.waitForFunction('document.querySelector("video")?.readyState > 1', undefined, {
      timeout: 300_000,
    }),
  ]);
  console.log(`a picture of 90 s of 4K HEVC: ${shown.toFixed(0)} ms (at most 3000)`);
  console.log(`its preview can play ${((Date.now() - started) / 1000).toFixed(0)} s later`);
  if (isRefused === true) console.log('it reads 该视频无法播放');
  if (shown > 3000 || isRefused === true) process.exitCode = 1;
  refused.catch(() => {});
} finally {
  await close();
  await stop();
}
process.exit();
