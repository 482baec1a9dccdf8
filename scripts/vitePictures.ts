import { closeSync, existsSync, openSync, readSync } from 'node:fs';
import { basename, dirname, resolve } from 'node:path';
import type { Plugin } from 'vite';

const density = 3;
const dense = (file: string) => file.replace(/\.png$/, `@${density}x.png`);

/** Reads a PNG's size in points from its header. */
function sizeOf(file: string) {
  const head = Buffer.alloc(24);
  const handle = openSync(file, 'r');
  readSync(handle, head, 0, 24, 0);
  closeSync(handle);
  return { width: head.readUInt32BE(16) / density, height: head.readUInt32BE(20) / density };
}

/**
 * Code of a helper that creates a picture's source. Calling it is half as long as the object, and
 * the first script contains about 700.
 */
const makeSource =
  'const source = (path, width, height) => ({ uri: new URL(path, import.meta.url).href, width, height });\n';

/**
 * Code that declares a constant with the source of the picture at `path`, relative to the module
 * `id`.
 */
function constantOf(name: string, path: string, id: string, isBuild: boolean): string {
  const { width, height } = sizeOf(resolve(dirname(id), path));
  const address = isBuild
    ? `import ${name}_PATH from ${JSON.stringify(`${path}?url`)};`
    : `const ${name}_PATH = ${JSON.stringify(path)};`;
  return `${address} const ${name} = /* @__PURE__ */ source(${name}_PATH, ${width}, ${height});`;
}

const catalogued = /export \{ default as (\w+) \} from '(\.[^']+\.png)';/g;

/**
 * Makes the browser treat pictures like the phone's bundler: `x.png` refers to the file `x@3x.png`,
 * with its size in points.
 */
export const pictures: Plugin = {
  name: 'pictures',
  enforce: 'pre',
  // Keeps a module that exports many pictures in one piece; otherwise the browser would load about
  // 700 modules at the start.
  transform: {
    filter: { code: catalogued },
    handler(code, id) {
      const isBuild = this.environment.mode === 'build';
      const exportOf = (_: string, name: string, path: string) =>
        `${constantOf(name, dense(path), id, isBuild)} export { ${name} };`;
      return makeSource + code.replace(catalogued, exportOf);
    },
  },
  resolveId(id, importer) {
    return importer && /^\..*\.png$/.test(id) ? resolve(dirname(importer), id) : null;
  },
  load(id) {
    const file = dense(id);
    // Pictures in packages only have one size.
    if (!id.endsWith('.png') || !existsSync(file)) return null;
    const isBuild = this.environment.mode === 'build';
    const constant = constantOf('picture', `./${basename(file)}`, id, isBuild);
    return `${makeSource}${constant} export default picture;`;
  },
};
