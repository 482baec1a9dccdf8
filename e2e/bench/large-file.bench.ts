// Measures a tool's overhead for a video of 1 GB, from the tap on its button to the toast, compared
// with FFmpeg alone.
import { execFileSync } from 'node:child_process';
import { readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { type OwnPhone, openOwnPhone } from '../support/ownPhone.ts';
import { answerNext, openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { exportResult, ffmpeg } from '../support/tools.ts';
import { median } from './benchPage.ts';

const LIMIT = 1.5;
const VIDEO = 'DCIM/Camera/large.mp4';

/**
 * Alternates between the tool and `bare`, because the machine's speed varies. Both results are
 * deleted at once, so that each gigabyte finds the same free memory. `ready` selects an element that
 * appears when the tool has read the video.
 */
async function measure(phone: OwnPhone, route: string, ready: string, bare: (to: string) => void) {
  const album = join(phone.folder, 'DCIM/Camera');
  const tries: { taken: number; ratio: number }[] = [];
  while (tries.length < 3) {
    const copied = join(phone.folder, 'cache/bare.mp4');
    const started = performance.now();
    bare(copied);
    const least = (performance.now() - started) / 1000;
    rmSync(copied);
    await openRoute(phone.page, route, { videoPath: join(phone.folder, VIDEO) });
    await phone.page.locator(ready).last().waitFor();
    const taken = await exportResult(phone);
    tries.push({ taken, ratio: taken / least });
    await phone.page.getByRole('button', { name: '返回', exact: true }).last().click();
    for (const name of readdirSync(album)) if (!VIDEO.endsWith(name)) rmSync(join(album, name));
  }
  const ratio = median(tries.map((one) => one.ratio));
  const taken = median(tries.map((one) => one.taken));
  console.log(
    `${route}: ${taken.toFixed(1)} s, ${ratio.toFixed(2)} times the bare work (limit ${LIMIT})`,
  );
  if (ratio > LIMIT) process.exitCode = 1;
}

const stop = await setup();
const phone = await openOwnPhone();
try {
  const short = join(phone.folder, 'cache/short.mp4');
  const videoPath = join(phone.folder, VIDEO);
  const source = ['-f', 'lavfi', '-i', 'nullsrc=s=1280x720:r=30:d=4,geq=random(1)*255:128:128'];
  ffmpeg(...source, '-preset', 'ultrafast', '-b:v', '40M', '-pix_fmt', 'yuv420p', short);
  ffmpeg('-stream_loop', '32', '-i', short, '-c', 'copy', videoPath);
  await answerNext(phone.page, 'permission', 'granted');

  const copy = (to: string) => ffmpeg('-i', videoPath, '-map', '0', '-c', 'copy', to);
  copy(join(phone.folder, 'cache/warm-up.mp4'));
  rmSync(join(phone.folder, 'cache/warm-up.mp4'));
  await measure(phone, 'VideoFormatConvert', 'video', copy);
  await measure(phone, 'VideoMD5', 'text=原MD5', (to) => {
    copy(to);
    execFileSync('md5sum', [to]);
  });
} finally {
  await phone.close();
  await stop();
}
