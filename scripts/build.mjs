import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ensurePages } from './pages.mjs';
import { run } from './run.mjs';

/** What both builds are made from, the browser's and the phone's. */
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
 * Runs the build unless the last one into this folder was made from the very same files.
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
        // Under a test runner the environment says otherwise, and React's development build would be packed.
        env: { NODE_ENV: 'production' },
      }),
  );
