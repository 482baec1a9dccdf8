// Measures how soon the waveform of a ten-minute sound appears, and how smoothly its handles drag,
// in a production build.
import { join } from 'node:path';
import { locators } from '../support/locators.ts';
import { openOwnPhone } from '../support/ownPhone.ts';
import { answerNext, openRoute } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { ffmpeg } from '../support/tools.ts';
import { droppedShareOf, median, watchFrames } from './benchPage.ts';

/**
 * The limit is a multiple of the time that a plain decoding of the same file takes, which makes it
 * depend less on the machine's speed: 1,200 ms against 1,000 ms give 1.2.
 */
const TIME_LIMIT = 1.5;
const DROP_LIMIT = 0.02;
const ROUNDS = 5;

const stop = await setup();
const { page, folder, close } = await openOwnPhone({ user: '13800001916' });
const { button } = locators(() => page);
try {
  const [part, path] = [join(folder, 'cache/part.mp3'), join(folder, 'cache/long.mp3')];
  ffmpeg('-f', 'lavfi', '-i', 'anoisesrc=d=30:r=44100', '-ac', '2', part);
  // Plays the part once and repeats it 19 times: 20 × 30 s are 600 s, the "10:00" awaited below.
  // Copying the stream avoids encoding ten minutes of sound.
  ffmpeg('-stream_loop', '19', '-i', part, '-c', 'copy', path);
  await watchFrames(page);
  await openRoute(page, 'DubbingBackgroundMusic');
  await page.getByRole('tab', { name: '我的上传' }).click();
  await answerNext(page, 'documents', { uri: `file://${path}`, name: 'long.mp3' });
  await button('从文件导入').click();
  await page.getByText('10:00').waitFor();

  const decoding: number[] = [];
  const showing: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // The first round has nothing to close. Later ones must see the old waveform go, or the loop
    // in the page would find it at once.
    if (round) await page.keyboard.press('Escape');
    await page.getByTestId('waveform').waitFor({ state: 'detached' });
    const started = performance.now();
    ffmpeg('-i', path, '-f', 'null', '-');
    decoding.push(performance.now() - started);
    // Runs in the page so that Playwright's own round trips stay out of the time.
    const shown = await button('使用').evaluate(async (use: HTMLElement) => {
      const tapped = performance.now();
      use.click();
      while (!document.querySelector('[data-testid=waveform]'))
        await new Promise(requestAnimationFrame);
      return performance.now() - tapped;
    });
    showing.push(shown);
  }
  const ratio = median(showing) / median(decoding);
  console.log(
    `from the tap to the waveform, with the download: ${median(showing).toFixed(0)} ms, ${ratio.toFixed(2)} times the decoding (limit ${TIME_LIMIT})`,
  );

  // The waveform of the last round is still open, so its handle can be dragged.
  const share = await droppedShareOf(page.getByTestId('cutter-start'));
  console.log(
    `dragging a handle: ${(share * 100).toFixed(1)} % of the frames dropped (limit ${DROP_LIMIT * 100} %)`,
  );
  if (ratio > TIME_LIMIT || share > DROP_LIMIT) process.exitCode = 1;
} finally {
  await close();
  await stop();
}
