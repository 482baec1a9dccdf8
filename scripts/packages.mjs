import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * The npm packages that the given files belong to, sorted by name.
 * @param {string[]} files
 */
export function packagesOf(files) {
  const folders = files.flatMap(
    (file) => /^.*node_modules\/(?:@[^/]+\/)?[^/]+(?=\/)/.exec(file)?.[0] ?? [],
  );
  return [...new Set(folders)]
    .filter((folder) => existsSync(join(folder, 'package.json')))
    .map((folder) => {
      const { name, version, license } = JSON.parse(
        readFileSync(join(folder, 'package.json'), 'utf8'),
      );
      const file = readdirSync(folder).find((entry) => /^licen[sc]e/i.test(entry));
      const text = file ? readFileSync(join(folder, file), 'utf8').replaceAll('\r', '').trim() : '';
      return { name: `${name} ${version}`, license: `${license}`, text };
    })
    .sort((one, other) => one.name.localeCompare(other.name, 'en'));
}

/**
 * Returns a comment with the packages' copyright lines, which their licences require. Minifiers
 * keep it.
 * @param {string[]} files
 */
export function copyrightComment(files) {
  const lines = packagesOf(files).map(({ name, license, text }) => {
    // Skips sentences of the licences themselves that start with "Copyright".
    const owners = text.match(/^[ \t]*Copyright (?!and |notice|\[).*$/gm) ?? [];
    return [name, license, ...owners.map((owner) => owner.trim())].join(', ');
  });
  return lines.length ? `/*!\n${lines.join('\n').replaceAll('*/', '')}\n*/\n` : '';
}
