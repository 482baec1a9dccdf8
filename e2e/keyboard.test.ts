import { expect, it, onTestFinished } from 'vitest';
import { launchBrowser } from './support/browser.ts';
import { openOwnPhone } from './support/ownPhone.ts';
import { phoneOf } from './support/phone.ts';

const LONG = '这一行写得很长，为了看看它会不会被键盘挡住。\n'.repeat(60);

it('keeps the end of a long text and the send button above the keyboard', async () => {
  const phone = await openOwnPhone();
  onTestFinished(phone.close);
  const { call, socket } = await phoneOf(phone.page);
  onTestFinished(() => socket.close());
  // With two pages, the newer one restarts once the older one has left, which may take seconds.
  await phone.page.close();
  // The frame draws a keyboard only for a computer, which has no touch screen.
  const browser = await launchBrowser();
  onTestFinished(() => browser.close());
  const page = await browser.newPage({ viewport: { width: 900, height: 920 } });
  await page.goto(new URL('/', phone.page.url()).href);
  const app = page.frameLocator('#phone');
  await app.getByRole('tab').first().waitFor();

  for (const [route, below] of [
    ['AiChat', '发送'],
    ['PromptEdit', '清除'],
    ['Prompt', '清除'],
  ] as const) {
    await call('Testing', 'openRoute', route);
    const field = app.locator('textarea').filter({ visible: true }).last();
    await field.fill(LONG);
    await field.click();
    const { y: keyboard } = (await page.locator('#keyboard').boundingBox())!;
    const last = app.getByRole('button', { name: below, exact: true }).filter({ visible: true });
    const bottom = async () => {
      const { y, height } = (await last.boundingBox())!;
      return y + height;
    };
    await expect.poll(bottom, { message: route }).toBeLessThanOrEqual(keyboard);
  }
});
