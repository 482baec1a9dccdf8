// Resolves all imports of the project's files and checks them against importRules.ts.
import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { findImportFaults, findUnloadable, type ImportGraph, TOP_FOLDERS } from './importRules.ts';

const SPECIFIER = /\b(?:from|import|require)\s*\(?\s*['"]([^'"\s]+)['"]/g;
const TYPE_IMPORTS = /^(?:import|export) type\b[^;]*;/gm;
const ENDINGS = ['', '.ts', '.tsx', '.web.ts', '.web.tsx', '/index.ts', '/index.web.ts'];

const files = new Set(
  ['.', ...TOP_FOLDERS]
    .flatMap((folder) =>
      readdirSync(folder, { recursive: folder !== '.', encoding: 'utf8' }).map((name) =>
        posix.join(folder, name.replaceAll('\\', '/')),
      ),
    )
    .filter((file) => /\.([cm]?js|tsx?|json)$/.test(file)),
);

/** May return two files, as a module can have one version for the phone and one for the browser. */
function resolve(from: string, specifier: string): string[] {
  const path = specifier.startsWith('@/')
    ? posix.join('src', specifier.slice(2))
    : posix.join(posix.dirname(from), specifier);
  const found = ENDINGS.map((ending) => path + ending).filter((file) => files.has(file));
  return found.length ? found : [path];
}

const isPackage = (specifier: string): boolean => !/^(\.{1,2}|@)(\/|$)/.test(specifier);
const specifiersOf = (source: string): string[] =>
  [...source.matchAll(SPECIFIER)].map(([, specifier]) => specifier!);

const graph: ImportGraph = new Map();
/** What Node.js loads with each file: no types, but packages, and never a file's `.web` version. */
const loaded: ImportGraph = new Map();
const faults: string[] = [];
for (const file of files) {
  const source = readFileSync(file, 'utf8');
  graph.set(
    file,
    specifiersOf(source)
      .filter((specifier) => !isPackage(specifier))
      .flatMap((specifier) => resolve(file, specifier)),
  );
  loaded.set(
    file,
    specifiersOf(source.replace(TYPE_IMPORTS, '')).map((specifier) =>
      isPackage(specifier) ? specifier : resolve(file, specifier)[0]!,
    ),
  );
  if (/^src\/screens\/[^/]+\/index\.ts$/.test(file) && /^export (type )?\*/m.test(source)) {
    faults.push(`${file}: an index names what it offers`);
  }
}
faults.push(...findImportFaults(graph), ...findUnloadable(loaded));

for (const fault of faults) console.error(fault);
process.exitCode = faults.length ? 1 : 0;
