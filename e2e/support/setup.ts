import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { freePort } from '../../scripts/freePort.mjs';

/** Folder for screenshots of failed journeys; emptied by each run. */
export const FAILURES = 'dist/failed-journeys';

/** Starts a phone and a server for this run, on free ports. */
export default async function setup() {
  rmSync(FAILURES, { recursive: true, force: true });
  const folder = mkdtempSync(join(tmpdir(), 'journeys-'));
  process.env.PORT = `${await freePort()}`;
  process.env.SERVER_PORT = `${await freePort()}`;
  process.env.PHONE_DIR = join(folder, '我的 手机');
  process.env.PHONE_TESTING = '1';
  process.env.SERVER_TESTING = '1';
  process.env.SERVER_DIR = join(folder, 'server');
  const { loadSettings, localSettings } = await import('../../scripts/settings.mjs');
  loadSettings();
  // Journeys provoke errors, so they must not use a real server from the environment.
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
