/*
 * Tests the import rules on small made-up graphs, without reading the project's files. faultsOf
 * turns short lines into the graph that findImportFaults checks, once for forbidden and once for
 * allowed imports. The last test writes its graph out, because findUnloadable follows packages as
 * well as files.
 */
import { expect, it } from 'vitest';
import { findImportFaults, findUnloadable } from './importRules.ts';

/** Each import is written as "from to", relative to src. */
const faultsOf = (...imports: string[]) =>
  findImportFaults(
    new Map(
      imports.map((line) => {
        // `../server/a.ts` becomes `src/../server/a.ts` and then `server/a.ts`, so a line can also
        // name files outside src.
        const [from, to] = line.split(' ').map((file) => `src/${file}`.replace('src/../', ''));
        // Within one call, a second line with the same first file would replace the earlier one in
        // the map.
        return [from!, [to!]];
      }),
    ),
  );

// The last row has no cycle between files: only the folders mine/a and mine/b import each other.
it.each([
  ['services/a.ts components/index.ts'],
  ['components/A.tsx media/index.ts'],
  ['screens/mine/a.ts tools/common/a.ts'],
  ['services/a.ts ../server/host/a.ts'],
  ['../phone/host/a.ts ../server/host/a.ts'],
  ['../scripts/a.mjs ../e2e/support/a.ts'],
  ['../server/web/a.ts ../server/testing.ts'],
  ['../server/web/a.ts ../server/web/b.ts', '../server/web/b.ts ../server/web/a.ts'],
  ['media/a.ts media/testing/clips.ts'],
  ['screens/source-parse/a.ts screens/download/DownloadStore.ts'],
  ['screens/download/a.ts screens/source-parse/index.ts'],
  ['screens/download/a.ts screens/download/index.ts'],
  ['tools/video/crop/a.ts tools/video/trim/a.ts'],
  ['tools/common/visit/a.ts tools/video/common/a.ts'],
  ['services/a.ts services/b.ts', 'services/b.ts services/a.ts'],
  ['screens/mine/a/1.ts screens/mine/b/1.ts', 'screens/mine/b/2.ts screens/mine/a/2.ts'],
])('rejects the import %s', (...imports) => {
  expect(faultsOf(...imports)).toHaveLength(1);
});

it('allows imports from lower layers', () => {
  const faults = faultsOf(
    'app/routes.ts screens/mine/MineScreen.tsx',
    'screens/source-parse/a.ts screens/download/index.ts',
    'tools/video/crop/a.ts tools/video/common/a.ts',
    'tools/video/common/a.ts tools/common/visit/a.ts',
    'tools/video/colors.test.ts tools/image/filter/a.ts',
    'media/testing/phone.ts ../phone/testing/phone.ts',
    '../server/web/a.ts services/formatters.ts',
  );
  expect(faults).toEqual([]);
});

it('rejects what loads React Native in the local phone', () => {
  const graph = new Map([
    ['phone/main.ts', ['src/media/a.ts', 'ws']],
    ['phone/testing/phone.ts', ['src/components/a.tsx']],
    ['src/components/a.tsx', ['react-native-svg']],
    ['src/media/a.ts', ['src/platform/module.ts']],
    ['src/platform/module.ts', ['react-native']],
  ]);
  // react-native-svg is not reported, because only a test file leads to it and the search starts
  // from the others.
  expect(findUnloadable(graph)).toEqual([expect.stringMatching(/^phone\/main.* → react-native:/)]);
});
