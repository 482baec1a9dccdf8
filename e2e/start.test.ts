import { afterAll, expect, it } from 'vitest';
import { address, closeBrowser, openApp } from './browser.ts';

afterAll(closeBrowser);

it('starts the app on the phone', async () => {
  const page = await openApp();
  await page.getByText('Tamble').waitFor();
});

it('refuses pages of others', async () => {
  const app = await fetch(`${address()}/app`).then((answer) => answer.text());
  const { key } = JSON.parse(/__phone=(.*?)<\/script>/.exec(app)![1]!);
  const alive = (secret: string, headers = {}) =>
    fetch(`${address()}/phone/${secret}/alive`, { headers }).then(({ status }) => status);
  expect(await alive(key)).toBe(204);
  expect(await alive('guess')).toBe(403);
  expect(await alive(key, { origin: 'http://elsewhere.example' })).toBe(403);
});
