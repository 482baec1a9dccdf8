/*
 * Carries calls to the phone and events from it over one WebSocket. `call` numbers each request
 * and keeps it in `calls` until an answer with the same id settles it, or until the connection
 * closes after it was sent. Listeners outlive a connection, because both maps belong to the
 * module. The first call opens the socket, as does `on` if there is a boot key, and from then on
 * it reconnects by itself.
 */
import { boot } from './boot.web';
import { pack, unpack } from './frames.web';
import { PhoneError } from './PhoneError';

interface Call {
  resolve(value: unknown): void;
  reject(error: Error): void;
  frame: string | Uint8Array<ArrayBuffer>;
  /**
   * False while the call waits for an open socket; only such calls survive a disconnect.
   */
  sent: boolean;
}
interface Failure {
  message: string;
  code: string;
  cause?: Failure;
}
type Message = { event: string; data: unknown } | { id: number; result?: unknown; error?: Failure };
type Listener = (data: unknown) => void;

const calls = new Map<number, Call>();
const listeners = new Map<string, Set<Listener>>();
let next = 1;
let socket: WebSocket | undefined;
let wait = 50;

function connect() {
  const origin = location.origin.replace(/^http/, 'ws');
  const ws = new WebSocket(`${origin}/phone/${boot.key}/socket?app`);
  ws.binaryType = 'arraybuffer';
  socket = ws;
  let opened = false;
  ws.onopen = () => {
    opened = true;
    wait = 50;
    // Sends the calls that were made without an open connection, oldest first, since a `Map` keeps
    // its insertion order.
    for (const call of calls.values()) if (!call.sent) send(ws, call);
  };
  ws.onmessage = ({ data }) =>
    receive(unpack(typeof data === 'string' ? data : new Uint8Array(data)) as Message);
  ws.onclose = () => {
    // The phone may have executed these calls already, so reject them instead of repeating them.
    for (const [id, call] of calls) {
      if (!call.sent) continue;
      calls.delete(id);
      call.reject(new PhoneError('The connection to the phone was lost', 'DISCONNECTED'));
    }
    if (!opened) void reloadIfRestarted();
    setTimeout(connect, wait);
    // The delays run 50, 100, 200 and so on up to 2000 ms, until a connection opens.
    wait = Math.min(wait * 2, 2000);
  };
}

/**
 * A restarted phone has a new secret, so the page must be reloaded. Unconfirmed writes are kept.
 */
async function reloadIfRestarted() {
  const answer = await fetch(`/phone/${boot.key}/alive`).catch(() => null);
  if (answer?.status === 403) location.reload();
}

function send(ws: WebSocket, call: Call) {
  call.sent = true;
  ws.send(call.frame);
}

function receive(message: Message) {
  if ('event' in message) {
    // Loops over a copy, because a listener may remove itself or add others meanwhile.
    for (const listener of [...(listeners.get(message.event) ?? [])]) listener(message.data);
    return;
  }
  const call = calls.get(message.id);
  if (!call) return;
  calls.delete(message.id);
  if (message.error) call.reject(revive(message.error));
  else call.resolve(message.result);
}

const revive = (failure: Failure): Error =>
  new PhoneError(failure.message, failure.code, failure.cause && revive(failure.cause));

export function call(module: string, method: string, args: unknown[]): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const id = next++;
    // If `pack` throws, the promise rejects and nothing is left in `calls`.
    const entry: Call = { resolve, reject, frame: pack({ id, module, method, args }), sent: false };
    calls.set(id, entry);
    // While the socket is connecting or closed, the call just waits in `calls` for `onopen`.
    if (!socket) connect();
    else if (socket.readyState === WebSocket.OPEN) send(socket, entry);
  });
}

export function on(event: string, listener: Listener) {
  if (!socket && boot.key) connect();
  const known = listeners.get(event) ?? new Set();
  listeners.set(event, known.add(listener));
  return { remove: () => void known.delete(listener) };
}
