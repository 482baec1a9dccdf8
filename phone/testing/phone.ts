/*
 * Runs the phone as a child process and talks to it over HTTP and a WebSocket. startPhone waits
 * for the child's ready message, takes the key from the page and passes it to connect. That opens
 * the socket, gives each call a number, matches answers by it and gathers events in a list. A test
 * can connect again to the same phone with the key in boot, and ends the process with kill.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import WebSocket from 'ws';
import { freePort } from '../../scripts/freePort.mjs';
import type { Boot } from '../../src/platform/boot.web.ts';
import { pack, unpack } from '../../src/platform/frames.web.ts';

interface Answer {
  id: number;
  result?: unknown;
  error?: { message: string; code: string };
}
interface Event {
  event: string;
  data: Record<string, unknown>;
}

/** Starts a phone in a separate process, with a connection like that of the page. */
export async function startPhone(folder: string, env: Record<string, string> = {}) {
  const port = await freePort();
  const web = join(folder, 'web');
  mkdirSync(web, { recursive: true });
  writeFileSync(join(web, 'index.html'), '<!--phone-->');
  // Spread before env below, so a test can override these values too.
  const own = { PHONE_DIR: join(folder, '我的 手机'), WEB_DIR: web, PORT: `${port}` };
  const child = spawn(process.execPath, ['--import', 'tsx', 'phone/main.ts'], {
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
    env: { ...process.env, PHONE_SAMPLES: '0', ...own, ...env },
  });
  // The child reports over the ipc channel. If it ends first, message is its exit code, or null
  // after a signal.
  const [message] = await Promise.race([once(child, 'message'), once(child, 'exit')]);
  if (message !== 'ready') throw new Error(`The phone ended (${message})`);
  const address = `http://localhost:${port}`;
  const page = await (await fetch(`${address}/app`)).text();
  // The index.html written above has no braces, so the first and the last one enclose the boot
  // data.
  const boot: Boot = JSON.parse(page.slice(page.indexOf('{'), page.lastIndexOf('}') + 1));
  const line = await connect(port, boot.key);
  return { address, boot, folder: own.PHONE_DIR, ...line, kill: () => kill(child) };
}

async function kill(child: ChildProcess): Promise<void> {
  child.kill('SIGKILL');
  // Both are null just while the process runs. Waiting for the exit of one that has already ended
  // would never return.
  if (child.exitCode === null && !child.signalCode) await once(child, 'exit');
}

/**
 * Connects to the phone. "app" is the connection of the page itself, of which there can only be
 * one.
 */
export async function connect(port: number, key: string, as: 'app' | 'guest' = 'guest') {
  const address = `localhost:${port}`;
  const origin = `http://${address}`;
  const socket = new WebSocket(`ws://${address}/phone/${key}/socket${as === 'app' ? '?app' : ''}`, {
    origin,
  });
  // Grows for as long as the connection lasts; tests filter it themselves.
  const events: Event[] = [];
  const calls = new Map<number, (answer: Answer) => void>();
  socket.on('message', (data: Buffer, binary) => {
    const message = unpack(binary ? data : data.toString()) as Answer | Event;
    if ('event' in message) events.push(message);
    else calls.get(message.id)?.(message);
  });
  await once(socket, 'open');
  let last = 0;
  async function call<T>(module: string, method: string, ...args: unknown[]): Promise<T> {
    const id = ++last;
    // Registered before the call is sent, so the answer finds its entry however fast it comes.
    const answer = new Promise<Answer>((resolve) => calls.set(id, resolve));
    socket.send(pack({ id, module, method, args }));
    const { result, error } = await answer;
    // Copies the code onto the error, so that tests can check it beside the message.
    if (error) throw Object.assign(new Error(error.message), error);
    return result as T;
  }
  return { socket, events, call };
}
