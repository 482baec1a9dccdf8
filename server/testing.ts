/*
 * Runs the server in a child process and talks to it in its own protocol. A request is packed with
 * MessagePack, encrypted and sent as base64; the answer is unpacked in reverse order with the
 * other key. The process gets its port, folder and keys through the environment, and the client
 * uses the same port and keys. They stay the same across restarts.
 */
import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { decode, encode } from '@msgpack/msgpack';
import { freePort } from '../scripts/freePort.mjs';
import { decipher, encipher } from '../src/services/codec/xxtea.ts';

const keys = {
  XXTEA_ENCRYPT_KEY: 'a request key of 19',
  XXTEA_DECRYPT_KEY: 'an answer key of 21 ch',
};

export interface Answer<Data> {
  code: number;
  msg: string;
  data: Data;
}

/** Client for a local server that uses the app's protocol. */
export function serverClient(address: string, secrets: typeof keys) {
  const send = (path: string, params: object) => {
    const secret = encipher(encode(params), Buffer.from(secrets.XXTEA_ENCRYPT_KEY));
    const body = Buffer.from(secret).toString('base64');
    return fetch(address + path, { method: 'POST', body });
  };
  return {
    address,
    send,
    /** Sends an encrypted request. */
    async call<Data = unknown>(path: string, params: object = {}): Promise<Answer<Data>> {
      const bytes = Buffer.from(await (await send(path, params)).text(), 'base64');
      return decode(decipher(bytes, Buffer.from(secrets.XXTEA_DECRYPT_KEY))!) as Answer<Data>;
    },
  };
}

/** Starts a server for a test, in its own process and with an empty folder. */
export async function startServer() {
  const folder = mkdtempSync(join(tmpdir(), 'server-'));
  const port = await freePort();
  const address = `http://localhost:${port}`;
  const start = async () => {
    const env = {
      ...process.env,
      ...keys,
      SERVER_PORT: String(port),
      SERVER_DIR: folder,
      SERVER_TESTING: '1',
    };
    // `fork` requires the `ipc` entry, and the wait below relies on its channel.
    const child = fork(new URL('main.ts', import.meta.url), {
      env,
      execArgv: ['--import', 'tsx'],
      stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
    });
    // The first message from the server is taken as the sign that it is ready.
    await once(child, 'message');
    return child;
  };
  let child = await start();
  const end = async (signal: NodeJS.Signals) => {
    // `child` is read at the time of the call, so after a restart the signal reaches the new
    // process.
    child.kill(signal);
    await once(child, 'exit');
  };

  return {
    ...serverClient(address, keys),
    /** Kills the server, and starts it again with the same data. */
    async restart(): Promise<void> {
      // SIGKILL can't be handled, so only what the server has already written survives.
      await end('SIGKILL');
      child = await start();
    },
    async stop(): Promise<void> {
      await end('SIGTERM');
      // Comes after the exit, so that the server can't write into the folder during its removal.
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
