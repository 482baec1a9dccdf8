// @vitest-environment node
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { freePort } from '../../scripts/freePort.mjs';

test('the development server serves sources, but not the stored data of phone and server', async () => {
  // Inside the checkout, from which Vite serves files, and with characters that have a meaning in a
  // pattern.
  mkdirSync('node_modules/.cache', { recursive: true });
  const folder = mkdtempSync('node_modules/.cache/state(1)[a]-');
  const files = ['phone/.system/notes.log', 'phone/Download/a.svg', 'server/tokens.json', '.env'];
  for (const file of files) {
    mkdirSync(join(folder, file, '..'), { recursive: true });
    // The same marker in each file lets one check below cover them all.
    writeFileSync(join(folder, file), '"marked"');
  }
  const port = await freePort();
  const env = { PHONE_DIR: `${folder}/phone`, SERVER_DIR: `${folder}/server`, PORT: `${port}` };
  const phone = spawn(process.execPath, ['--import', 'tsx', 'phone/main.ts', '--dev'], {
    stdio: ['ignore', 'ignore', 'ignore', 'ipc'],
    env: { ...process.env, ...env, PHONE_SAMPLES: '0' },
  });
  // Listening starts right after the spawn, so an early exit isn't missed; the cleanup waits for
  // it before deleting the folders that the process uses.
  const ended = once(phone, 'exit');
  onTestFinished(async () => {
    phone.kill('SIGKILL');
    await ended;
    for (const path of [folder, `node_modules/.vite/${port}`]) {
      rmSync(path, { recursive: true, force: true });
    }
  });
  // A child that dies before its first message ends the wait too, instead of using up the timeout.
  await Promise.race([once(phone, 'message'), ended]);
  const get = (path: string) =>
    fetch(`http://localhost:${port}/${path}`, { headers: { origin: 'http://localhost:1' } });

  // Proves that the server does deliver files; otherwise the checks below would also pass if it
  // answered everything with 404.
  const source = await get('package.json');
  expect(source.status).toBe(200);
  expect(source.headers.has('access-control-allow-origin')).toBe(false);
  for (const path of files.map((file) => `${folder}/${file}`)) {
    for (const address of [path, `${path}?raw`, `${path}?import`, `@fs${resolve(path)}`]) {
      expect(await (await get(address)).text(), address).not.toContain('marked');
    }
  }
}, 60_000);
