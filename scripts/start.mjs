import { loadSettings } from './settings.mjs';
import { ensurePackages, ensureTools } from './setup.mjs';

const developing = process.argv.includes('--dev');
loadSettings();
await Promise.all([ensurePackages(), ensureTools('ffmpeg', 'libheif', 'espeak-ng')]);
if (!developing) await (await import('./build.mjs')).ensureBuilt();

const { serve } = await import('./serve.mjs');
const local = await serve({ developing }).catch((error) => {
  console.error(error.message);
  process.exit(1);
});
console.log(
  `\n  打开 http://localhost:${process.env.PORT ?? 4100}\n  （不带手机外框：/app；Ctrl-C 结束）\n`,
);

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, async () => {
    await local.stop();
    process.exit();
  });
}
await local.ended;
await local.stop();
process.exit(1);
