// Runs the local phone in the test's own process. Import it before any module of the app, so that
// those find the native modules.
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

/** The phone only accepts connections from its own origin. */
class PageSocket extends WebSocket {
  constructor(url: string) {
    super(`ws://127.0.0.1:${port}${new URL(url).pathname}`, { origin });
  }
}

Object.assign(globalThis, {
  WebSocket: PageSocket,
  location: globalThis.location ?? new URL(origin),
  // Needed by the key-value store, which listens for the page's end.
  addEventListener: globalThis.addEventListener ?? (() => {}),
  __phone: { key, store: {}, settings: {}, ...describeModules() },
});

export const { cacheDir, tempDir } = folders;
