// The local app server: speaks the real protocol with sample data, so that the app can be used and tested.
import { createServer } from 'node:http';
import { text } from 'node:stream/consumers';
import { readParams, writeAnswer } from './host/protocol.ts';
import { loadRoutes, Refusal } from './host/routes.ts';

const port = Number(process.env.SERVER_PORT ?? 4101);
const routes = await loadRoutes();

const http = createServer(async (request, response) => {
  const { pathname } = new URL(request.url!, 'http://server');
  const send = (envelope: object) => {
    if (!response.headersSent) response.end(writeAnswer(envelope));
  };
  const route = Object.hasOwn(routes, pathname) ? routes[pathname] : undefined;
  const params = readParams(await text(request));
  if (!route || !params) return send({ code: route ? 400 : 404, msg: '', data: null });
  try {
    const data = await route(params, { request, response });
    send({ code: 200, msg: '', data: data ?? null });
  } catch (error) {
    if (!(error instanceof Refusal)) console.error(pathname, error);
    const { code = 500, more = {} } = error as Partial<Refusal>;
    send({ code, msg: (error as Error).message, data: null, ...more });
  }
});

http.on('error', (error: NodeJS.ErrnoException) => {
  const taken = error.code === 'EADDRINUSE';
  console.error(taken ? `端口 ${port} 已被占用，请用 SERVER_PORT=… 换一个端口。` : error.message);
  process.exit(1);
});
// Whoever started the server also ends it, even when it was killed.
process.on('disconnect', () => process.exit());
http.listen(port, '127.0.0.1', () => process.send?.('ready'));
