// Measures how fast the preview frames of a video are extracted.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createServer } from 'vite';

const folder = mkdtempSync(join(tmpdir(), 'frames-'));
process.env.PHONE_DIR = folder;
// Vite resolves the app's import aliases and ".web" files.
const vite = await createServer({
  appType: 'custom',
  logLevel: 'error',
  optimizeDeps: { noDiscovery: true },
  server: { middlewareMode: true, ws: false, watch: null },
});

try {
  const bench = await vite.ssrLoadModule('/src/media/testing/measureFrames.web.ts');
  const ratio: number = await bench.measureFrames();
  console.log(`eight preview frames: ${ratio.toFixed(2)} times the best single command`);
  if (ratio > 1.5) process.exitCode = 1;
} finally {
  await vite.close();
  rmSync(folder, { recursive: true, force: true });
}
process.exit();
