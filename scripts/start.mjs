/*
 * Prepares the system, starts the local server and phone, and then waits until a signal or the
 * exit of either ends both.
 */
import { quit } from './run.mjs';
import { ensureWritable, prepare } from './setup.mjs';

async function start() {
  const developing = process.argv.includes('--dev');
  await prepare('ffmpeg', 'libheif', 'libtiff', 'little-cms2', 'espeak-ng');
  // Read only after prepare, which loads .env.
  const { PHONE_DIR = '.phone', SERVER_DIR = '.server' } = process.env;
  ensureWritable(PHONE_DIR, SERVER_DIR);
  // These need the packages.
  if (!developing) await (await import('./build.mjs')).ensureBuilt();
  return (await import('./serve.mjs')).serve({ developing });
}

const local = await start().catch((error) => quit(error.message));
const { PORT = 4100, SERVER_PORT = 4101 } = process.env;
console.log(`
  The app:            http://localhost:${PORT}  (without the phone's frame: /app)
  The local server:   http://localhost:${SERVER_PORT}  (what to paste and to try)
  Ctrl-C ends both.
`);

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, async () => {
    await local.stop();
    process.exit();
  });
}
// Gets past this line when the server or the phone exits by itself; the other is then stopped, and
// the script reports failure.
await local.ended;
await local.stop();
process.exit(1);
