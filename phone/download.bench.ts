// How long 1 GiB takes through the phone's downloads, against curl, and what memory it takes.
import { execFileSync, fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const size = 2 ** 30;
const folder = mkdtempSync(join(tmpdir(), 'phone-'));
// Must be set before the dynamic import below. A static import would be evaluated first, too early
// for a module that reads the variable while loading.
process.env.PHONE_DIR = folder;
const { transfer } = await import('./host/download/transfer.ts');
/**
 * An empty `execArgv` keeps the child from inheriting this process's Node flags.
 */
const server = fork(new URL('testing/bigFile.mjs', import.meta.url), [`${size}`], { execArgv: [] });
const url = `http://127.0.0.1:${(await once(server, 'message'))[0]}/big.mp4`;
const file = join(folder, 'big.mp4');

async function seconds(work: () => unknown): Promise<number> {
  const start = performance.now();
  await work();
  const taken = (performance.now() - start) / 1000;
  // Checked after the clock has stopped, so that a transfer that broke off can't count as a fast
  // one.
  if (statSync(file).size !== size) throw new Error('Not the whole file');
  rmSync(file);
  return taken;
}

const signal = new AbortController().signal;
const runs: { curl: number; phone: number }[] = [];
let memory = 0;
/**
 * The timer can't fire while `execFileSync` blocks, so the samples come from the phone's
 * transfers. They measure this process, not curl's.
 */
const watch = setInterval(() => {
  memory = Math.max(memory, process.memoryUsage().rss);
}, 20);
const before = process.memoryUsage().rss;
// Curl and the phone take turns, so a machine that slows down affects both.
for (let run = 0; run < 5; run++) {
  runs.push({
    curl: await seconds(() => execFileSync('curl', ['-sS', '-o', file, url])),
    phone: await seconds(() => transfer({ url, file, signal })),
  });
}
clearInterval(watch);
server.kill();
rmSync(folder, { recursive: true });

/**
 * Sorts the given array in place, which is a fresh one from `map`. Of 5 values it takes index 2,
 * the middle one.
 */
const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!;
const [curl, phone] = [median(runs.map((r) => r.curl)), median(runs.map((r) => r.phone))];
console.log(
  `1 GiB over loopback: ${phone.toFixed(2)} s, curl ${curl.toFixed(2)} s, ` +
    `ratio ${(phone / curl).toFixed(2)} (at most 1.1); ` +
    `${Math.round((memory - before) / 2 ** 20)} MB more memory`,
);
