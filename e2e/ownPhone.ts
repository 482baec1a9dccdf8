import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { freePort } from '../phone/testing/phone.ts';

/** A phone that only one journey uses: what it logs in, copies and saves there concerns no other. */
export async function startOwnPhone() {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const port = await freePort();
  const child = spawn(process.execPath, ['--import', 'tsx', 'phone/main.ts'], {
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
    env: { ...process.env, PORT: `${port}`, PHONE_DIR: folder, PHONE_SAMPLES: '0' },
  });
  await once(child, 'message');
  return {
    folder,
    address: `http://localhost:${port}`,
    async stop() {
      child.kill();
      await once(child, 'exit');
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
