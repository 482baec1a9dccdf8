// Measures how many frames the teleprompter drops while it scrolls a long text at full speed.

import { openOwnPhone } from '../support/ownPhone.ts';
import { phoneOf } from '../support/phone.ts';
import setup from '../support/setup.ts';
import { watchFrames } from './benchPage.ts';

const stop = await setup();
const phone = await openOwnPhone();
try {
  const { page } = phone;
  await page.getByRole('tab').first().waitFor();
  // Wait for the app's start, which is not part of the measurement.
  await page.waitForTimeout(5000);
  const { call, socket } = await phoneOf(page);
  const content = '今天用一分钟讲清楚。'.repeat(1000);
  await call('RNPrompt', 'openPromptBoard', { word_id: '-1', title: '', content });
  socket.close();
  await page.getByRole('button', { name: '增大速度' }).click({ clickCount: 20 });
  await watchFrames(page);
  await page.evaluate(() => frameWatch.startFrames());
  await page.waitForTimeout(6000);
  const { share } = await page.evaluate(() => frameWatch.stopFrames());
  console.log(
    `the board with 10,000 characters: ${(share * 100).toFixed(1)} % of the frames dropped (at most 1)`,
  );
} finally {
  await phone.close();
  await stop();
}
