// Runs the local phone in this process: import it before anything of the app, which then finds its modules.
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { WebSocket } from 'ws';
import { folders } from '../../../phone/host/folder.ts';
import { key } from '../../../phone/host/guard.ts';
import { describeModules, loadModules } from '../../../phone/host/modules.ts';
import { upgrade } from '../../../phone/host/socket.ts';

const http = createServer().on('upgrade', upgrade);
await Promise.all([
  loadModules(),
  new Promise<void>((ready) => http.listen(0, '127.0.0.1', ready)),
]);
http.unref();
const { port } = http.address() as AddressInfo;
const origin = `http://127.0.0.1:${port}`;

/** The phone answers only its own page. */
class PageSocket extends WebSocket {
  constructor(url: string) {
    super(`ws://127.0.0.1:${port}${new URL(url).pathname}`, { origin });
  }
}

Object.assign(globalThis, {
  WebSocket: PageSocket,
  location: globalThis.location ?? new URL(origin),
  // The key-value store listens for the end of its page.
  addEventListener: globalThis.addEventListener ?? (() => {}),
  __phone: { key, store: {}, settings: {}, ...describeModules() },
});

export const { cacheDir, tempDir } = folders;
