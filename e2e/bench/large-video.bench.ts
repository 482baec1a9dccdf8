// A long 4K recording in a format that the browser does not play: how soon something of it shows.
import { join } from 'node:path';
import { openOwnPhone } from '../support/ownPhone.ts';
import { openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { ffmpeg } from '../support/tools.ts';

/** Milliseconds until the video, or a still of it, is drawn. */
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

const stop = await setup();
const { page, folder, close } = await openOwnPhone();
try {
  const short = join(folder, 'cache/short.mp4');
  const videoPath = join(folder, 'DCIM/Camera/long.mp4');
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=3840x2160:r=30:d=3', '-pix_fmt', 'yuv420p'];
  const hevc = ['-c:v', 'libx265', '-preset', 'ultrafast', '-x265-params', 'log-level=error'];
  ffmpeg(...source, ...hevc, '-tag:v', 'hvc1', short);
  ffmpeg('-stream_loop', '29', '-i', short, '-c', 'copy', videoPath);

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
