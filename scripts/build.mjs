import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ensurePages } from './pages.mjs';
import { run } from './run.mjs';

const sources = [
  'src',
  'assets',
  'index.html',
  'index.web.ts',
  'vite.config.ts',
  'scripts/vitePictures.ts',
  'package-lock.json',
];

function* files(path) {
  if (!existsSync(path)) return;
  if (!statSync(path).isDirectory()) yield path;
  else for (const name of readdirSync(path)) yield* files(join(path, name));
}

/** Builds the page unless the last build was made from the very same sources. */
export async function ensureBuilt() {
  await ensurePages();
  const hash = createHash('sha1');
  for (const path of sources.flatMap((source) => [...files(source)])) {
    const { size, mtimeMs } = statSync(path);
    hash.update(`${path} ${size} ${mtimeMs}\n`);
  }
  const state = hash.digest('hex');
  const mark = join(process.env.WEB_DIR ?? 'dist/web', '.built-from');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === state) return;
  await run('node_modules/.bin/vite', ['build', '--logLevel', 'warn'], {
    // Under a test runner the environment says otherwise, and React's development build would be packed.
    env: { NODE_ENV: 'production' },
  });
  writeFileSync(mark, state);
}
