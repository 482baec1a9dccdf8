import { posix } from 'node:path';

/** The imports of each file; paths are relative to the project's folder. */
export type ImportGraph = Map<string, string[]>;

/** The top folders. Each may only import from those after it, but tests may import from all. */
export const TOP_FOLDERS = [
  'e2e',
  'server',
  'phone',
  'scenes',
  'scripts',
  'pages',
  'src',
  'assets',
];

/**
 * The folders of `src`. A layer may only import from those below it. Folders in the same row may
 * not import each other.
 */
const LAYERS = [
  ['app', 'gallery'],
  ['screens', 'tools'],
  ['tasks'],
  ['media'],
  ['components'],
  ['services'],
  ['theme'],
  ['platform'],
];

/** The other features that each feature may import. Opening their routes is always allowed. */
const FEATURES: Record<string, string[]> = {
  'source-parse': ['download'],
  sniff: ['source-parse', 'download'],
  'quick-float': ['source-parse', 'download'],
  'wechat-video': ['source-parse', 'download'],
  settings: ['source-parse', 'download'],
  'text-parse': ['source-parse', 'dubbing'],
  'ai-image': ['source-parse', 'dubbing'],
  home: ['dubbing', 'material-library'],
  mine: ['feedback', 'download'],
  account: ['platform-support'],
};

const isForTests = (file: string): boolean => /^e2e\/|\.(test|bench)\.|\/testing[./]/.test(file);
const rowOf = (layer = ''): number => LAYERS.findIndex((row) => row.includes(layer));

function featureFault(from: string, to: string): string | undefined {
  const [own = '', other = ''] = [from, to].map((file) => file.split('/')[2]);
  const isIndex = to === `src/screens/${other}/index.ts`;
  if (own === other) return isIndex ? "a feature's index is for the others" : undefined;
  if (!FEATURES[own]?.includes(other)) return `${own} may not import ${other}`;
  if (!isIndex) return 'a feature is entered through its index.ts';
}

function toolFault(from: string, to: string): string | undefined {
  const [, , kind, tool] = from.split('/');
  const allowed = ['common', `${kind}/common`, `${kind}/${tool}`];
  if (!allowed.some((folder) => to.startsWith(`src/tools/${folder}/`))) {
    return "a tool imports tools/common and its kind's common only";
  }
}

function layerFault(from: string, to: string): string | undefined {
  const [own, other] = [from, to].map((file) => file.split('/')[1]);
  if (rowOf(own) < 0) return `${own} is no layer`;
  if (own !== other)
    return rowOf(own) < rowOf(other) ? undefined : `${own} may not import ${other}`;
  if (own === 'screens') return featureFault(from, to);
  // A test may compare several tools.
  if (own === 'tools' && !isForTests(from)) return toolFault(from, to);
}

function importFault(from: string, to: string): string | undefined {
  if (isForTests(to) && !isForTests(from)) return 'only tests import what is made for tests';
  const [own = '', other = ''] = [from, to].map((file) => file.split('/')[0]);
  if (own === 'src' && other === 'src') return layerFault(from, to);
  // Files in the project's own folder configure and start everything.
  if (own === other || isForTests(from) || !from.includes('/')) return;
  if (TOP_FOLDERS.indexOf(own) > TOP_FOLDERS.indexOf(other))
    return `${own} may not import ${other}`;
}

function findCycles(graph: ImportGraph): string[][] {
  const cycles: string[][] = [];
  const seen = new Set<string>();
  const visit = (node: string, path: string[]): void => {
    if (path.includes(node)) cycles.push([...path.slice(path.indexOf(node)), node]);
    if (seen.has(node)) return;
    seen.add(node);
    for (const next of new Set(graph.get(node))) visit(next, [...path, node]);
  };
  for (const node of graph.keys()) visit(node, []);
  return cycles;
}

/**
 * Reduces each import within features and tools to the two sibling files or folders that it
 * connects, to find cycles between folders.
 */
function betweenNeighbours(graph: ImportGraph): ImportGraph {
  const lifted: ImportGraph = new Map();
  for (const [from, targets] of graph) {
    if (!/^src\/(screens|tools)\//.test(from) || isForTests(from)) continue;
    for (const to of targets) {
      const ends = [from.split('/'), to.split('/')] as const;
      const depth = ends[0].findIndex((name, index) => name !== ends[1][index]) + 1;
      const [one = '', other = ''] = ends.map((end) => posix.join(...end.slice(0, depth)));
      if (depth > 2) lifted.set(one, [...(lifted.get(one) ?? []), other]);
    }
  }
  return lifted;
}

/** Returns a message for each import that breaks the rules. */
export function findImportFaults(graph: ImportGraph): string[] {
  const faults = [...graph].flatMap(([from, targets]) =>
    targets.flatMap((to) => {
      const fault = importFault(from, to);
      return fault ? [`${from} → ${to}: ${fault}`] : [];
    }),
  );
  const cycles = [...findCycles(graph), ...findCycles(betweenNeighbours(graph))];
  return [...new Set([...faults, ...cycles.map((cycle) => `cycle: ${cycle.join(' → ')}`)])];
}

/**
 * The local phone and server run in Node.js, which cannot load React Native. Returns the ways on which
 * they would reach it; `loaded` has packages as well.
 */
export function findUnloadable(loaded: ImportGraph): string[] {
  const ways = new Map<string, string[]>();
  for (const file of loaded.keys()) {
    if (/^(phone|server)\//.test(file) && !isForTests(file)) ways.set(file, [file]);
  }
  // A map also visits what is added meanwhile, so the nearest come first.
  for (const [file, way] of ways) {
    for (const next of loaded.get(file) ?? []) if (!ways.has(next)) ways.set(next, [...way, next]);
  }
  return [...ways]
    .filter(([target]) => !loaded.has(target) && /react-native|react-navigation/.test(target))
    .map(([, way]) => `${way.join(' → ')}: Node.js cannot load React Native`);
}
