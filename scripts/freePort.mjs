import { once } from 'node:events';
import { createServer } from 'node:net';

/** Systems give the ports above to outgoing connections, which could take one at any moment. */
const [FIRST, LAST] = [20_000, 32_000];

/**
 * Returns a port for a test's own server.
 * @returns {Promise<number>}
 */
export async function freePort() {
  const port = FIRST + Math.floor(Math.random() * (LAST - FIRST));
  const probe = createServer().listen(port, '127.0.0.1');
  try {
    await once(probe, 'listening');
  } catch {
    return freePort();
  }
  probe.close();
  await once(probe, 'close');
  return port;
}
