import { once } from 'node:events';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocket, WebSocketServer } from 'ws';
import { pack, unpack } from '../../src/platform/frames.web.ts';
import { isOwnPage } from './guard.ts';
import { callModule } from './modules.ts';

const pages = new WebSocketServer({
  noServer: true,
  maxPayload: 1 << 29,
  perMessageDeflate: false,
});

interface Call {
  id: number;
  module: string;
  method: string;
  args: unknown[];
}

const describe = (error: unknown): object => {
  const { message, code, cause } = Object(error) as NodeJS.ErrnoException;
  return {
    // Most errors get the app's own words, but a full disk is something that the user can fix.
    message: code === 'ENOSPC' || code === 'EDQUOT' ? '存储空间不足' : String(message ?? error),
    code: code ?? 'FAILED',
    cause: cause ? describe(cause) : undefined,
  };
};

async function answer(page: WebSocket, frame: string | Uint8Array): Promise<void> {
  const { id, module, method, args } = unpack(frame) as Call;
  const reply = await callModule(module, method, args).then(
    (result) => ({ id, result: result ?? null }),
    (error) => ({ id, error: describe(error) }),
  );
  page.send(pack(reply));
}

const tell = (page: WebSocket, event: string, data: unknown = {}) =>
  page.send(pack({ event, data }));

/** Connections of pages that run the app; those that a test opens beside them do not count. */
const apps = new Set<WebSocket>();

/**
 * A phone runs the app only once. Two pages would overwrite each other's records, which they cache
 * in memory, so the older page is closed and the newer one restarts with what that has written.
 */
async function replaceOlder(page: WebSocket): Promise<void> {
  const older = [...apps].filter(({ readyState }) => readyState === WebSocket.OPEN);
  apps.add(page);
  page.on('close', () => apps.delete(page));
  if (!older.length) return;
  // Do not wait for ever: the browser may have suspended the tab.
  const signal = AbortSignal.timeout(3000);
  const gone = Promise.all(older.map((other) => once(other, 'close', { signal })));
  for (const other of older) tell(other, 'exit');
  await gone.then(
    () => tell(page, 'restart'),
    () => {},
  );
}

pages.on('connection', (page, request: IncomingMessage) => {
  if (request.url?.endsWith('?app')) void replaceOlder(page);
  page.on('message', (data, binary) => {
    const bytes = data as Buffer;
    answer(page, binary ? bytes : bytes.toString()).catch((error) => console.error(error));
  });
  page.on('error', (error) => console.error(error.message));
  page.on('close', () => {
    if (!pages.clients.size) for (const listener of goneListeners) listener();
  });
});

const goneListeners: (() => void)[] = [];
/** Registers a callback for when the last open page has closed. */
export const onPagesGone = (listener: () => void): void => void goneListeners.push(listener);

export const isPageOpen = (): boolean => pages.clients.size > 0;

/** Sends an event to every open page. */
export function emit(event: string, data: unknown): void {
  const frame = pack({ event, data });
  for (const page of pages.clients) page.send(frame);
}

/** Like `emit`, for progress events: dropped while the page is behind. */
export function report(event: string, data: unknown): void {
  const frame = pack({ event, data });
  for (const page of pages.clients) if (page.bufferedAmount < 1 << 20) page.send(frame);
}

export function upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void {
  if (!/\/socket(\?app)?$/.test(request.url ?? '') || !isOwnPage(request, { origin: 'needed' })) {
    socket.end('HTTP/1.1 403 Forbidden\r\nContent-Length: 0\r\n\r\n');
    return;
  }
  pages.handleUpgrade(request, socket, head, (page) => pages.emit('connection', page, request));
}
