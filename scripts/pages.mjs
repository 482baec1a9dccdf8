// What runs inside a web view cannot be imported by the app. Each pages/<name>/main.ts is bundled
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
 * The files that the last bundle was made from.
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
 * Types, lint and tests run side by side: none of them may read half a file.
 * @param {string} path
 * @param {string} text
 */
function writeWhole(path, text) {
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
  // Either would end or upset the <script> element that the text is put into.
  const script = (copyrightComment(sources) + code).replace(/<(?=\/script|!--)/gi, '\\x3C');
  const text = `const script: string = ${JSON.stringify(script)};\nexport default script;\n`;
  for (const folder of [outDir, listDir]) mkdirSync(folder, { recursive: true });
  if (!existsSync(moduleOf(name)) || readFileSync(moduleOf(name), 'utf8') !== text) {
    writeWhole(moduleOf(name), text);
  }
  writeWhole(listOf(name), JSON.stringify([...sources, join(root, 'package-lock.json')]));
}

const pageNames = () =>
  readdirSync(join(root, 'pages')).filter((name) => existsSync(entryOf(name)));

/**
 * The files that the bundled pages were made from.
 * @returns {string[]}
 */
export const pageSources = () =>
  pageNames().flatMap((name) => JSON.parse(readFileSync(listOf(name), 'utf8')));

/** Bundles the pages whose sources have changed. */
export async function ensurePages() {
  // Vite sets it, and whatever this process starts afterwards would inherit it.
  const { NODE_ENV } = process.env;
  for (const name of pageNames()) if (!isUpToDate(name)) await bundle(name);
  if (NODE_ENV === undefined) delete process.env.NODE_ENV;
}

/** For Vite and Vitest: before they read anything, and again when a source changes. */
export const pages = {
  name: 'pages',
  config: ensurePages,
  watchChange: () => ensurePages().catch((error) => console.error(error.message)),
};

if (process.argv[1] === fileURLToPath(import.meta.url)) await ensurePages();
