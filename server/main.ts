// The local app server. It implements the real protocol with sample data, so that the app can be
// used and tested.
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { prepareMedia } from './extraction/prepare.ts';
import { address, port } from './host/address.ts';
import { answerCall } from './host/calls.ts';
import { isForThisMachine } from './host/guard.ts';
import { logError } from './host/logError.ts';
import { handlers } from './web/index.ts';

async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
  if (!isForThisMachine(request)) return void response.writeHead(403).end();
  const url = new URL(request.url!, address);
  const [, name = ''] = url.pathname.split('/');
  if (Object.hasOwn(handlers, name)) await handlers[name]!(request, response, url);
  else await answerCall(request, response, url);
}

// Only clients close idle connections. If the server did, a busy client could reuse one at that very
// moment, and its request would fail.
const http = createServer({ keepAliveTimeout: 0 }, (request, response) => {
  answer(request, response).catch((error) => {
    if (!response.destroyed) logError(request.url!, error);
    if (!response.headersSent) response.statusCode = 500;
    response.end();
  });
});

http.on('error', (error: NodeJS.ErrnoException) => {
  const taken = error.code === 'EADDRINUSE';
  console.error(
    taken
      ? `Port ${port} is taken. Is the app running already? Otherwise choose another one with SERVER_PORT=…`
      : error.message,
  );
  process.exit(1);
});
// Exits with the process that started it, even if that was killed.
for (const event of ['disconnect', 'SIGINT', 'SIGTERM']) process.on(event, () => process.exit());
http.listen(port, '127.0.0.1', () => {
  process.send?.('ready');
  // Tests need few samples, which are also created on demand.
  if (!process.env.SERVER_TESTING) prepareMedia();
});
