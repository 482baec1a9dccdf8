import { mkdirSync, readFileSync } from 'node:fs';
import { ensurePages } from './pages.mjs';
import { run } from './run.mjs';
import { loadEnvFile } from './settings.mjs';

// Metro puts this ending on whatever name it is given.
const bundle = 'dist/android/index.android.bundle.js';
// Without the local server's values: a phone's bundle must not get them by oversight.
loadEnvFile();
await ensurePages();
mkdirSync('dist/android', { recursive: true });
await run('node_modules/.bin/metro', [
  ...['build', 'index.ts', '--platform', 'android', '--dev', 'false'],
  ...['--out', bundle],
]);
// No test runs this bundle, and without its settings the app cannot start.
if (!readFileSync(bundle, 'utf8').includes(process.env.API_URL)) {
  throw new Error(`The settings did not get into ${bundle}`);
}
const hermes = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' }[process.platform];
await run(`node_modules/hermes-compiler/hermesc/${hermes}/hermesc`, [
  ...['-emit-binary', '-O', '-w', '-out', 'dist/android/index.android.bundle', bundle],
]);
