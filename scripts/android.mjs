import { mkdirSync } from 'node:fs';
import { ensurePages } from './pages.mjs';
import { run } from './run.mjs';

// Metro puts this ending on whatever name it is given.
const bundle = 'dist/android/index.android.bundle.js';
await ensurePages();
mkdirSync('dist/android', { recursive: true });
await run('node_modules/.bin/metro', [
  ...['build', 'index.ts', '--platform', 'android', '--dev', 'false'],
  ...['--out', bundle],
]);
const hermes = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' }[process.platform];
await run(`node_modules/hermes-compiler/hermesc/${hermes}/hermesc`, [
  ...['-emit-binary', '-O', '-w', '-out', 'dist/android/index.android.bundle', bundle],
]);
