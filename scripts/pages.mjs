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

const root = fileURLToPath(new URL('..', import.meta.url));
const outDir = join(root, 'src/platform/pages');
const listDir = join(root, 'node_modules/.cache/pages');

const entryOf = (name) => join(root, 'pages', name, 'main.ts');
const moduleOf = (name) => join(outDir, `${name}.ts`);
/** The files that the last bundle was made from. */
const listOf = (name) => join(listDir, `${name}.json`);

function isUpToDate(name) {
  if (!existsSync(moduleOf(name)) || !existsSync(listOf(name))) return false;
  const builtAt = statSync(listOf(name)).mtimeMs;
  const sources = JSON.parse(readFileSync(listOf(name), 'utf8'));
  return sources.every((path) => existsSync(path) && statSync(path).mtimeMs <= builtAt);
}

/** Types, lint and tests run side by side: none of them may read half a file. */
function writeWhole(path, text) {
  const draft = join(listDir, `${process.pid}.draft`);
  writeFileSync(draft, text);
  renameSync(draft, path);
}

async function bundle(name) {
  const { build } = await import('vite');
  const [{ output }] = await build({
    root,
    configFile: false,
    logLevel: 'warn',
    resolve: { alias: [{ find: /^@\//, replacement: join(root, 'src/') }] },
    define: { 'process.env.NODE_ENV': '"production"' },
    build: { write: false, lib: { entry: entryOf(name), formats: ['iife'], name: 'page' } },
  });
  const [{ code, moduleIds }] = output;
  // Either would end or upset the <script> element that the text is put into.
  const script = code.replace(/<(?=\/script|!--)/gi, '\\x3C');
  const text = `const script: string = ${JSON.stringify(script)};\nexport default script;\n`;
  const sources = moduleIds.filter((path) => existsSync(path));
  for (const folder of [outDir, listDir]) mkdirSync(folder, { recursive: true });
  if (!existsSync(moduleOf(name)) || readFileSync(moduleOf(name), 'utf8') !== text) {
    writeWhole(moduleOf(name), text);
  }
  writeWhole(listOf(name), JSON.stringify([...sources, join(root, 'package-lock.json')]));
}

/** Bundles the pages whose sources have changed. */
export async function ensurePages() {
  const names = readdirSync(join(root, 'pages')).filter((name) => existsSync(entryOf(name)));
  // Vite sets it, and whatever this process starts afterwards would inherit it.
  const { NODE_ENV } = process.env;
  for (const name of names) if (!isUpToDate(name)) await bundle(name);
  if (NODE_ENV === undefined) delete process.env.NODE_ENV;
}

/** For Vite and Vitest: before they read anything, and again when a source changes. */
export const pages = {
  name: 'pages',
  config: ensurePages,
  watchChange: () => ensurePages().catch((error) => console.error(error.message)),
};

if (process.argv[1] === fileURLToPath(import.meta.url)) await ensurePages();
