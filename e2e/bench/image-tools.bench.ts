// Measures FFmpeg's memory for a photo of 48 megapixels, and how often moving a slider starts it.
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { locators } from '../support/locators.ts';
import { openOwnPhone } from '../support/ownPhone.ts';
import { openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { ffmpeg } from '../support/tools.ts';

const LIMIT_MB = 1000;
const ADJUSTMENTS = '亮度 对比度 饱和度 曝光 色温 高光 阴影 锐化 色调 暗角 颗粒 光感 褪色'.split(
  ' ',
);

const logs = mkdtempSync(join(tmpdir(), 'ffmpeg-logs-'));
const watched = join(logs, 'ffmpeg');
/**
 * Stands in for FFmpeg and writes one log per run: `exec` keeps the shell's process number `$$`,
 * which names the file. `-benchmark` adds the `maxrss` line that `runsOf` reads.
 */
const script = `#!/bin/sh\nFFREPORT=file=${logs}/$$.log:level=32 exec ffmpeg -benchmark "$@"\n`;
writeFileSync(watched, script, { mode: 0o755 });

/** Peak memory in MB of each FFmpeg run that `work` starts. */
async function runsOf(work: () => Promise<void>): Promise<number[]> {
  // Ignores the logs of earlier runs, and the script itself, which lies in the same folder. `work`
  // has to wait for its runs to end, because a log without `maxrss` gives NaN.
  const before = readdirSync(logs);
  await work();
  return readdirSync(logs)
    .filter((name) => !before.includes(name))
    .map((name) => /maxrss=(\d+)/.exec(readFileSync(join(logs, name), 'utf8'))?.[1])
    .map((kibibytes) => Math.round((Number(kibibytes) * 1024) / 1e6));
}

const stop = await setup();
const { page, folder, close } = await openOwnPhone({ env: { FFMPEG_PATH: watched } });
const { button } = locators(() => page);

async function measureExport(name: string): Promise<void> {
  const toast = page.getByText('已保存到相册');
  const runs = await runsOf(async () => {
    await button('导出').click();
    await toast.waitFor({ timeout: 120_000 });
  });
  const peak = Math.max(...runs);
  console.log(`${name}: ${peak} MB (limit ${LIMIT_MB} MB)`);
  // Written as a negation so that NaN fails too, as does the -Infinity that `Math.max` returns
  // when no run was started.
  if (!(peak > 0 && peak <= LIMIT_MB)) process.exitCode = 1;
  // Otherwise the next export could take this toast for its own and stop waiting too early.
  await toast.waitFor({ state: 'hidden' });
}

try {
  const imagePath = join(folder, 'DCIM/Camera/large.jpg');
  // 8,000 by 6,000 pixels are the 48 megapixels. The noise gives the picture fine detail
  // everywhere.
  const photo = ['-f', 'lavfi', '-i', 'testsrc2=s=8000x6000,noise=alls=12', '-frames:v', '1'];
  ffmpeg(...photo, '-q:v', '4', imagePath);

  await openRoute(page, 'ImageClip', { imagePath });
  for (const name of ['原图', '旋转', '水平翻转']) await button(name).click();
  await measureExport('turned and cropped');
  await button('返回').click();

  await openRoute(page, 'ImageFilter', { imagePath });
  await page.getByText('柔肤').click();
  await measureExport('filtered');
  const { x, y, width, height } = (await page.getByLabel('强度', { exact: true }).boundingBox())!;
  // A log appears as soon as FFmpeg starts, so even a run that has not finished by the end of the
  // drag is counted.
  const runs = await runsOf(async () => {
    await page.mouse.move(x + width - 12, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(x + width / 2, y + height / 2, { steps: 30 });
    await page.mouse.up();
  });
  console.log(`moving the intensity: ${runs.length} runs of FFmpeg (limit 0)`);
  if (runs.length) process.exitCode = 1;
  await measureExport('filtered at half the intensity');

  await page.getByText('手动调色').click();
  // Each button brings up the slider of its name. The adjustments add up, so the export below has
  // to apply all of them in one go.
  for (const name of ADJUSTMENTS) {
    await button(name).click();
    const slider = page.getByRole('slider', { name, exact: true });
    const { width, height } = (await slider.boundingBox())!;
    // Left of the centre, because softening takes more memory than sharpening.
    await slider.click({ position: { x: width / 3, y: height / 2 } });
  }
  await measureExport('with all adjustments');
} finally {
  await close();
  await stop();
  // Comes last, because the app runs the script in this folder until the phone is closed.
  rmSync(logs, { recursive: true });
}
