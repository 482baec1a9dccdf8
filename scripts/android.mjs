import { mkdirSync } from 'node:fs';
import { run } from './run.mjs';

// Metro puts this ending on whatever name it is given.
const bundle = 'dist/android/index.android.bundle.js';
mkdirSync('dist/android', { recursive: true });
// A cached module would keep the settings of an earlier build.
await run('node_modules/.bin/metro', [
  ...['build', 'index.ts', '--platform', 'android', '--dev', 'false', '--reset-cache'],
  ...['--out', bundle],
]);
const hermes = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' }[process.platform];
await run(`node_modules/hermes-compiler/hermesc/${hermes}/hermesc`, [
  ...['-emit-binary', '-O', '-w', '-out', 'dist/android/index.android.bundle', bundle],
]);
