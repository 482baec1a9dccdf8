// Measures FFmpeg's memory for joining twenty clips in full HD.
import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import { openOwnPhone } from '../support/ownPhone.ts';
import { answerNext, openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { ffmpeg } from '../support/tools.ts';

/** For each route, its export button and the text that shows when the file is finished. */
const tools = {
  VideoTransition: ['导出', '已保存到相册'],
  VideoMixCut: ['开始混剪', '视频混剪结果'],
  VideoSplice: ['导出', '已保存到相册'],
} as const;
const LIMIT_GB = 1.5;

/** Only counts runs that join clips; others may still be making thumbnails. */
const gigabytesIn = (folder: string): number =>
  `${execFileSync('ps', ['axww', '-o', 'rss=,args='])}`
    .split('\n')
    .filter((line) => line.includes(folder) && line.includes('-filter_complex'))
    .reduce((sum, line) => sum + Number.parseInt(line, 10) / 1e6, 0);

const stop = await setup();
const { page, folder, close } = await openOwnPhone();
try {
  const clip = join(folder, 'DCIM/Camera/clip.mp4');
  ffmpeg(
    ...['-f', 'lavfi', '-i', 'testsrc2=s=1920x1080:r=30:d=3', '-f', 'lavfi', '-i', 'sine=d=3'],
    ...['-preset', 'veryfast', '-pix_fmt', 'yuv420p', clip],
  );
  page.setDefaultTimeout(600_000);
  await answerNext(page, 'permission', 'granted');
  for (const [route, [start, end]] of Object.entries(tools)) {
    await openRoute(page, route, { videoPaths: Array(20).fill(clip) });
    let peak = 0;
    const sampling = setInterval(() => (peak = Math.max(peak, gigabytesIn(folder))), 200);
    await page.getByRole('button', { name: start, exact: true }).click();
    await page.getByText(end).waitFor();
    clearInterval(sampling);
    console.log(`${route}, twenty clips in full HD: ${peak.toFixed(2)} GB (limit ${LIMIT_GB})`);
    if (peak > LIMIT_GB) process.exitCode = 1;
    await page.reload();
  }
} finally {
  await close();
  await stop();
}
