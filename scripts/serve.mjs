import { spawn } from 'node:child_process';

const parts = { server: 'server/main.ts', phone: 'phone/main.ts' };

/** @typedef {import('node:child_process').ChildProcess} ChildProcess */

/**
 * Starts the local server or phone; resolves once it is ready.
 * @param {keyof typeof parts} name
 * @param {string[]} args
 * @returns {Promise<ChildProcess>}
 */
function startPart(name, args = []) {
  const child = spawn(process.execPath, ['--import', 'tsx', parts[name], ...args], {
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
  });
  return new Promise((resolve, reject) => {
    child.once('message', () => resolve(child));
    child.once('exit', (code) => reject(new Error(`The local ${name} has not started (${code}).`)));
  });
}

/**
 * Starts the local server and phone. Returns a function that stops both, and a promise that settles
 * when either exits.
 */
export async function serve({ developing = false } = {}) {
  const started = await Promise.allSettled([
    startPart('server'),
    startPart('phone', developing ? ['--dev'] : []),
  ]);
  const children = started.flatMap((part) => (part.status === 'fulfilled' ? [part.value] : []));
  const stop = () => Promise.all(children.map(end));
  const failed = started.find((part) => part.status === 'rejected');
  if (failed) {
    await stop();
    throw failed.reason;
  }
  const ended = Promise.race(children.map((child) => new Promise((r) => child.once('exit', r))));
  return { stop, ended };
}

/** @type {(child: ChildProcess) => Promise<unknown>} */
const end = (child) =>
  new Promise((resolve) => {
    if (child.exitCode !== null || child.signalCode) return resolve(null);
    child.once('exit', resolve);
    child.kill();
  });
