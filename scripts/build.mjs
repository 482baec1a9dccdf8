import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ensurePages } from './pages.mjs';
import { run } from './run.mjs';

/** Sources of both the web and the Android build. */
const shared = ['src', 'assets', 'package-lock.json'];

/**
 * @param {string} path
 * @returns {Generator<string>}
 */
function* files(path) {
  if (!existsSync(path)) return;
  if (!statSync(path).isDirectory()) yield path;
  else for (const name of readdirSync(path)) yield* files(join(path, name));
}

/**
 * Runs the build, unless the folder already has a build of the same files.
 * @param {string} folder
 * @param {string[]} sources
 * @param {() => Promise<unknown>} build
 */
export async function buildOnChange(folder, sources, build) {
  await ensurePages();
  const hash = createHash('sha1');
  for (const path of [...shared, ...sources].flatMap((source) => [...files(source)])) {
    const { size, mtimeMs } = statSync(path);
    hash.update(`${path} ${size} ${mtimeMs}\n`);
  }
  const state = hash.digest('hex');
  const mark = join(folder, '.built-from');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === state) return;
  await build();
  writeFileSync(mark, state);
}

export const ensureBuilt = () =>
  buildOnChange(
    process.env.WEB_DIR ?? 'dist/web',
    ['index.html', 'index.web.ts', 'vite.config.ts', 'scripts/vitePictures.ts'],
    () =>
      run('node_modules/.bin/vite', ['build', '--logLevel', 'warn'], {
        // Test runners set another value, with which Vite would bundle React's development build.
        env: { NODE_ENV: 'production' },
      }),
  );
