// Resolves all imports of the project's files, including type imports, and checks them against
// importRules.ts.
import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { findImportFaults, type ImportGraph, TOP_FOLDERS } from './importRules.ts';

const SPECIFIER = /\b(?:from|import|require)\s*\(?\s*['"]((?:\.{1,2}|@)(?:\/[^'"]*)?)['"]/g;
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

const graph: ImportGraph = new Map();
const faults: string[] = [];
for (const file of files) {
  const source = readFileSync(file, 'utf8');
  graph.set(
    file,
    [...source.matchAll(SPECIFIER)].flatMap(([, specifier]) => resolve(file, specifier!)),
  );
  if (/^src\/screens\/[^/]+\/index\.ts$/.test(file) && /^export (type )?\*/m.test(source)) {
    faults.push(`${file}: an index names what it offers`);
  }
}
faults.push(...findImportFaults(graph));

for (const fault of faults) console.error(fault);
process.exitCode = faults.length ? 1 : 0;
