/*
 * Compares names to keep three things in step for each picture folder: the SVG drawings, the PNG
 * files and the paths in the catalogue's source.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const filesIn = (folder: string, ending: string) =>
  (readdirSync(folder, { recursive: true }) as string[])
    .filter((file) => /\.(svg|png)$/.test(file))
    .map((file) => file.replace(ending, ''))
    .sort();

test.each([
  ['images', 'images'],
  ['icons', 'iconPictures'],
])('every drawing in %s is rendered, and every picture has its constant', (folder, catalogue) => {
  const pictures = filesIn(`assets/${folder}`, '@3x.png');
  const code = readFileSync(`src/theme/pictures/${catalogue}.ts`, 'utf8');
  const named = [...code.matchAll(/assets\/\w+\/(.+)\.png'/g)].map(([, name = '']) => name);

  expect(pictures).toEqual(filesIn(`assets/drawings/${folder}`, '.svg'));
  expect([...new Set(named)].sort()).toEqual(pictures);
});
