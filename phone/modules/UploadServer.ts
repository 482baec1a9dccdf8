import { createWriteStream } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { basename, extname } from 'node:path';
import { pipeline } from 'node:stream/promises';
import type {
  UploadServer,
  UploadServerEvents,
} from '../../src/platform/contracts/UploadServer.ts';
import { resolvePhonePath } from '../host/folder.ts';
import { writeUnderFreeName } from '../host/freeName.ts';
import { implement } from '../host/modules.ts';
import { fileOf } from '../host/multipart.ts';
import { ownPorts } from '../host/outside.ts';
import { emit, onPagesGone } from '../host/socket.ts';

type Options = Parameters<UploadServer['start']>[0];
const tell = (data: UploadServerEvents['upload_received']) => emit('upload_received', data);
let running: Server | undefined;

/**
 * Other devices use the phone's IP address. Another host name is a foreign site that resolves to
 * it.
 */
function isOwnPage({ headers }: IncomingMessage): boolean {
  const { host = '', origin } = headers;
  const isNumber = /^(\d+(\.\d+){3}|localhost|\[[\da-f:]+\])(:\d+)?$/i.test(host);
  return isNumber && (!origin || origin === `http://${host}`);
}

/** Returns the path of the stored file; null if the request had no accepted file. */
async function receive(request: IncomingMessage, { folder, accept }: Options) {
  const sent = await fileOf(request);
  if (!sent || (accept && !accept.includes(extname(sent.name).toLowerCase()))) return null;
  return writeUnderFreeName(folder, sent.name, (beside) =>
    pipeline(sent.content, createWriteStream(beside)),
  );
}

async function answer(request: IncomingMessage, response: ServerResponse, options: Options) {
  const { method, url = '' } = request;
  const path = url.replace(/\?.*/, '');
  if (!isOwnPage(request)) return response.writeHead(403).end();
  if (method === 'GET' && (path === '/' || path === '')) {
    return response
      .writeHead(200, { 'content-type': 'text/html; charset=utf-8' })
      .end(options.page);
  }
  if (method !== 'POST' || path !== '/upload') return response.writeHead(404).end('Not Found');
  const received = await receive(request, options).catch(() => null);
  // Read the request to its end, or a browser that is still sending would report a broken
  // connection.
  for await (const _ of request);
  const fileName = received && basename(received);
  const reply = received
    ? { success: true, message: '上传成功', fileName }
    : { success: false, message: '上传失败，未接收到文件' };
  response.writeHead(received ? 200 : 400, {
    'content-type': 'application/json',
  });
  response.end(JSON.stringify(reply));
  // Emitted after the response, because the app may stop this server at once.
  if (received) response.on('finish', () => tell({ path: received, fileName: basename(received) }));
}

async function stop(): Promise<void> {
  const server = running;
  running = undefined;
  if (!server) return;
  server.close();
  server.closeAllConnections();
}
// The app can no longer stop it.
onPagesGone(() => void stop());

export default implement<UploadServer>({
  async start(options) {
    await stop();
    const folder = await resolvePhonePath(options.folder);
    await mkdir(folder, { recursive: true });
    const server = createServer((request, response) => {
      answer(request, response, { ...options, folder }).catch(() => response.destroy());
    });
    running = server;
    server.on('listening', () => ownPorts.add(options.port));
    server.on('close', () => ownPorts.delete(options.port));
    await new Promise<void>((resolve, reject) => {
      server.on('error', reject);
      server.listen(options.port, '0.0.0.0', resolve);
    });
  },
  stop,
});
