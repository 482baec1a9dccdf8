// The local phone: one process that serves the app's page and files, and imitates a phone's native
// modules.
import { once } from 'node:events';
import { createServer } from 'node:http';
import { addSamples } from './host/album/samples.ts';
import { isForSite, serveSite } from './host/browser/proxy.ts';
import { claimFolder } from './host/claimFolder.ts';
import { mediaFault } from './host/ffmpeg/check.ts';
import { forward } from './host/forward.ts';
import {
  isForThisMachine,
  isFrameOfOtherSite,
  isOwnPage,
  isStrangersWindow,
} from './host/guard.ts';
import { removeLeftovers } from './host/leftovers.ts';
import { serveMedia } from './host/media/serveMedia.ts';
import { loadModules } from './host/modules.ts';
import { ownPorts } from './host/outside.ts';
import { sendClosed, servePages } from './host/pages.ts';
import { receiveFile } from './host/receive.ts';
import { upgrade } from './host/socket.ts';

const developing = process.argv.includes('--dev');
const port = Number(process.env.PORT ?? 4100);
ownPorts.add(port);

function end(reason: string): never {
  console.error(reason);
  process.exit(1);
}

// Only clients close idle connections. If the server did, a busy client could reuse one at that very
// moment, and its request would fail.
const http = createServer({ keepAliveTimeout: 0 });
http.on('error', (error: NodeJS.ErrnoException) => {
  const taken = error.code === 'EADDRINUSE';
  end(
    taken
      ? `Port ${port} is taken. Is the app running already? Otherwise choose another one with PORT=…`
      : error.message,
  );
});
http.listen(port, '127.0.0.1');
await once(http, 'listening');

/** Only runs once the port is ours, because another phone may be using this folder. */
async function prepare() {
  const other = await claimFolder(port);
  if (other) {
    end(`The app is running already, at http://localhost:${other}.
Another one beside it needs a PHONE_DIR and a SERVER_DIR of its own.`);
  }
  await Promise.all([loadModules(), removeLeftovers()]);
  return servePages(http, developing);
}
const prepared = prepare();

http.on('upgrade', async (request, socket, head) => {
  // Without this listener, a connection that breaks now would crash the process.
  socket.on('error', () => socket.destroy());
  await prepared;
  if (!isForThisMachine(request)) socket.destroy();
  else if (request.url?.startsWith('/phone/')) upgrade(request, socket, head);
  else if (!developing) socket.destroy();
});

http.on('request', async (request, response) => {
  const servePage = await prepared;
  try {
    if (isForSite(request)) return await serveSite(request, response);
    if (!isForThisMachine(request) || isFrameOfOtherSite(request)) {
      return void response.writeHead(403).end();
    }
    if (isStrangersWindow(request)) {
      return await sendClosed(response, request.url === '/' ? '/' : '/app');
    }
    if (!request.url!.startsWith('/phone/')) return await servePage(request, response);
    if (!isOwnPage(request, { origin: 'if sent' })) return void response.writeHead(403).end();
    const url = new URL(request.url!, 'http://phone');
    const address = url.pathname.split('/')[3];
    if (address === 'media') return await serveMedia(request, response, url.searchParams);
    // PUT only, because a foreign playlist can make the player send a GET request to any path here.
    if (address === 'file' && request.method === 'PUT') {
      return await receiveFile(request, response, url.searchParams);
    }
    if (address === 'closed') return await sendClosed(response, '/app');
    if (address === 'http') return await forward(request, response);
    response.writeHead(address === 'alive' ? 204 : 404).end();
  } catch (error) {
    const { code } = error as NodeJS.ErrnoException;
    if (response.headersSent) response.destroy();
    else response.writeHead(code === 'ENOENT' ? 404 : code === 'EACCES' ? 403 : 502).end();
  }
});

await prepared;
// A failed background call must not stop the other ones.
process.on('uncaughtException', (error) => console.error(error));
// Exit when the parent process disconnects, even if it was killed.
process.on('disconnect', () => process.exit());
// The parent may have exited while this was loading, before the listener above was added.
if (process.connected === false) process.exit();
process.send?.('ready');
// Runs in the background; nothing waits for it.
if (process.env.PHONE_SAMPLES !== '0') {
  mediaFault().then((fault) => fault && console.warn(fault));
  void addSamples();
}
