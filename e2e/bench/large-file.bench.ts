// What a tool adds to the work itself on a video of 1 GB, from the tap on its button to the toast.
import { createHash } from 'node:crypto';
import { createReadStream } from 'node:fs';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { type OwnPhone, openOwnPhone } from '../support/ownPhone.ts';
import { answerNext, openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { exportAndLeave, ffmpeg } from '../support/tools.ts';

const LIMIT = 1.5;

async function seconds(work: () => unknown): Promise<number> {
  const started = performance.now();
  await work();
  return (performance.now() - started) / 1000;
}

async function measure(phone: OwnPhone, route: string, videoPath: string, bare: () => unknown) {
  const least = await seconds(bare);
  await openRoute(phone.page, route, { videoPath });
  // Reads what it needs to know of the video first.
  await phone.page.getByRole('button', { name: '导出', exact: true }).last().waitFor();
  await phone.page.waitForTimeout(5000);
  const taken = await seconds(() => exportAndLeave(phone));
  const ratio = taken / least;
  console.log(
    `${route}: ${taken.toFixed(1)} s, ${ratio.toFixed(2)} times the bare work (limit ${LIMIT})`,
  );
  if (ratio > LIMIT) process.exitCode = 1;
}

const stop = await setup();
const phone = await openOwnPhone();
try {
  const short = join(phone.folder, 'cache/short.mp4');
  const videoPath = join(phone.folder, 'DCIM/Camera/large.mp4');
  const source = ['-f', 'lavfi', '-i', 'nullsrc=s=1280x720:r=30:d=4,geq=random(1)*255:128:128'];
  ffmpeg(...source, '-preset', 'ultrafast', '-b:v', '40M', '-pix_fmt', 'yuv420p', short);
  ffmpeg('-stream_loop', '49', '-i', short, '-c', 'copy', videoPath);
  await answerNext(phone.page, 'permission', 'granted');

  const copied = join(phone.folder, 'cache/bare.mp4');
  const copy = () => ffmpeg('-i', videoPath, '-map', '0', '-c', 'copy', '-y', copied);
  await measure(phone, 'VideoFormatConvert', videoPath, copy);
  await measure(phone, 'VideoMD5', videoPath, async () => {
    copy();
    await pipeline(createReadStream(copied, { highWaterMark: 1 << 20 }), createHash('md5'));
  });
} finally {
  await phone.close();
  await stop();
}
