import { loadSettings } from './settings.mjs';
import { ensurePackages, ensureTools } from './setup.mjs';

const developing = process.argv.includes('--dev');
loadSettings();
await Promise.all([ensurePackages(), ensureTools('ffmpeg', 'libheif', 'little-cms2', 'espeak-ng')]);
if (!developing) await (await import('./build.mjs')).ensureBuilt();

const { serve } = await import('./serve.mjs');
const local = await serve({ developing }).catch((error) => {
  console.error(error.message);
  process.exit(1);
});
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
await local.ended;
await local.stop();
process.exit(1);
