import { type ChildProcess, type SpawnOptions, spawn } from 'node:child_process';
import type { Writable } from 'node:stream';
import { fileURLToPath } from 'node:url';

let watchdog: Writable | undefined;

/**
 * Starts `watchdog.mjs`. It is detached, so that Ctrl-C does not stop it, and its stdin closes when
 * this process ends.
 */
function startWatchdog(): Writable {
  const child = spawn(process.execPath, [fileURLToPath(new URL('watchdog.mjs', import.meta.url))], {
    detached: true,
    stdio: ['pipe', 'ignore', 'ignore'],
  });
  const input = child.stdin as Writable & { unref?(): void };
  child.on('error', () => {});
  input.on('error', () => {});
  child.unref();
  input.unref?.();
  return input;
}

/** Starts a child process that is killed when the phone's process ends. */
export function startChild(command: string, args: string[], options: SpawnOptions): ChildProcess {
  const child = spawn(command, args, options);
  if (!child.pid) return child;
  watchdog ??= startWatchdog();
  watchdog.write(`+${child.pid}\n`);
  child.on('exit', () => watchdog?.write(`-${child.pid}\n`));
  return child;
}
