// Measures the memory for making a GIF of one minute of full-HD video, at the tool's default
// settings.
import { execFileSync, spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createServer } from 'vite';

const LIMIT_MB = 500;

const folder = mkdtempSync(join(tmpdir(), 'gif-'));
process.env.PHONE_DIR = folder;
mkdirSync(join(folder, 'cache'));
const [inputPath, outputPath] = ['in.mp4', 'out.gif'].map((name) => join(folder, 'cache', name));
const source = ['-f', 'lavfi', '-i', 'testsrc2=s=1920x1080:d=60', '-preset', 'ultrafast'];
execFileSync('ffmpeg', ['-v', 'error', ...source, '-pix_fmt', 'yuv420p', inputPath!]);
// Vite resolves the app's import aliases and ".web" files.
const vite = await createServer({
  appType: 'custom',
  logLevel: 'error',
  optimizeDeps: { noDiscovery: true },
  server: { middlewareMode: true, ws: false, watch: null },
});

/** Memory in MB that this process's FFmpeg runs use now. */
function memoryOfRuns(): number {
  const table = spawnSync('ps', ['-A', '-o', 'ppid=,rss=,comm='], { encoding: 'utf8' }).stdout;
  const runs = table.matchAll(new RegExp(`^ *${process.pid} +(\\d+) .*ffmpeg$`, 'gm'));
  return [...runs].reduce((sum, [, kilobytes]) => sum + Number(kilobytes) / 1024, 0);
}

try {
  await vite.ssrLoadModule('/src/media/testing/localPhone.web.ts');
  const { videoToGif } = await vite.ssrLoadModule('/src/media/video/gif.ts');
  let peak = 0;
  const watch = setInterval(() => {
    peak = Math.max(peak, memoryOfRuns());
  }, 200);
  await videoToGif({ inputPath, outputPath, duration: 60, fps: 10, width: 1280, height: 720 });
  clearInterval(watch);
  console.log(`GIF of a minute of full HD: ${peak.toFixed(0)} MB of memory (limit ${LIMIT_MB})`);
  if (!peak || peak > LIMIT_MB) process.exitCode = 1;
} finally {
  await vite.close();
  rmSync(folder, { recursive: true, force: true });
}
process.exit();
