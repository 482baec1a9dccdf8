// Scripts for web views, which the app cannot import directly. Each pages/<name>/main.ts is bundled
// into one script, and src/platform/pages/<name>.ts (not in git) exports its text.
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { copyrightComment } from './packages.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));
const outDir = join(root, 'src/platform/pages');
const listDir = join(root, 'node_modules/.cache/pages');

/** @param {string} name */
const entryOf = (name) => join(root, 'pages', name, 'main.ts');
/** @param {string} name */
const moduleOf = (name) => join(outDir, `${name}.ts`);
/**
 * Path of the list of files that the last bundle was made from.
 * @param {string} name
 */
const listOf = (name) => join(listDir, `${name}.json`);

/** @param {string} name */
function isUpToDate(name) {
  if (!existsSync(moduleOf(name)) || !existsSync(listOf(name))) return false;
  const builtAt = statSync(listOf(name)).mtimeMs;
  /** @type {string[]} */
  const sources = JSON.parse(readFileSync(listOf(name), 'utf8'));
  return sources.every((path) => existsSync(path) && statSync(path).mtimeMs <= builtAt);
}

/**
 * Writes a file atomically, because the type check, the linter and the tests run at the same time.
 * @param {string} path
 * @param {string} text
 */
function writeAtomically(path, text) {
  const draft = join(listDir, `${process.pid}.draft`);
  writeFileSync(draft, text);
  renameSync(draft, path);
}

/** @param {string} name */
async function bundle(name) {
  const { build } = await import('vite');
  const bundles = await build({
    root,
    configFile: false,
    logLevel: 'warn',
    resolve: { alias: [{ find: /^@\//, replacement: join(root, 'src/') }] },
    define: { 'process.env.NODE_ENV': '"production"' },
    build: { write: false, lib: { entry: entryOf(name), formats: ['iife'], name: 'page' } },
  });
  const [{ output }] = /** @type {[import('vite').Rolldown.RolldownOutput]} */ (bundles);
  const [{ code, moduleIds }] = output;
  const sources = moduleIds.filter((path) => existsSync(path));
  // These would end or break the <script> element that contains this text.
  const script = (copyrightComment(sources) + code).replace(/<(?=\/script|!--)/gi, '\\x3C');
  const text = `const script: string = ${JSON.stringify(script)};\nexport default script;\n`;
  for (const folder of [outDir, listDir]) mkdirSync(folder, { recursive: true });
  if (!existsSync(moduleOf(name)) || readFileSync(moduleOf(name), 'utf8') !== text) {
    writeAtomically(moduleOf(name), text);
  }
  writeAtomically(listOf(name), JSON.stringify([...sources, join(root, 'package-lock.json')]));
}

const pageNames = () =>
  readdirSync(join(root, 'pages')).filter((name) => existsSync(entryOf(name)));

/**
 * Returns the files that the bundled pages were made from.
 * @returns {string[]}
 */
export const pageSources = () =>
  pageNames().flatMap((name) => JSON.parse(readFileSync(listOf(name), 'utf8')));

/** Bundles the pages whose sources have changed. */
export async function ensurePages() {
  // Vite sets NODE_ENV, which all child processes started later would inherit.
  const { NODE_ENV } = process.env;
  for (const name of pageNames()) if (!isUpToDate(name)) await bundle(name);
  if (NODE_ENV === undefined) delete process.env.NODE_ENV;
}

/** Plugin for Vite and Vitest that bundles the pages at the start, and when a source changes. */
export const pages = {
  name: 'pages',
  config: ensurePages,
  watchChange: () => ensurePages().catch((error) => console.error(error.message)),
};

if (process.argv[1] === fileURLToPath(import.meta.url)) await ensurePages();
