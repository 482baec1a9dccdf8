import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { freePort } from '../../phone/testing/phone.ts';

/** Screenshots of the last run's failed journeys. */
export const FAILURES = 'dist/failed-journeys';

/** Every run has a phone and a server of its own, on ports of its own. */
export default async function setup() {
  rmSync(FAILURES, { recursive: true, force: true });
  const folder = mkdtempSync(join(tmpdir(), 'journeys-'));
  process.env.PORT ??= `${await freePort()}`;
  process.env.SERVER_PORT ??= `${await freePort()}`;
  process.env.PHONE_DIR = join(folder, '我的 手机');
  process.env.PHONE_TESTING = '1';
  process.env.SERVER_TESTING = '1';
  process.env.SERVER_DIR = join(folder, 'server');
  const { loadSettings, localSettings } = await import('../../scripts/settings.mjs');
  loadSettings();
  // Journeys fail on purpose: never with a real server that the environment names.
  Object.assign(process.env, localSettings());
  const { ensureBuilt } = await import('../../scripts/build.mjs');
  await ensureBuilt();
  const { serve } = await import('../../scripts/serve.mjs');
  const local = await serve();
  return async () => {
    await local.stop();
    rmSync(folder, { recursive: true, force: true });
  };
}
