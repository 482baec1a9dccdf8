import { closeSync, existsSync, openSync, readSync } from 'node:fs';
import { basename, dirname, resolve } from 'node:path';
import type { Plugin } from 'vite';

const density = 3;
const dense = (file: string) => file.replace(/\.png$/, `@${density}x.png`);

/** Width and height stand in a fixed place of every PNG file. */
function sizeOf(file: string) {
  const head = Buffer.alloc(24);
  const handle = openSync(file, 'r');
  readSync(handle, head, 0, 24, 0);
  closeSync(handle);
  return { width: head.readUInt32BE(16) / density, height: head.readUInt32BE(20) / density };
}

/** The source of a picture as the app's code has it; `address` is as seen from the module. */
const sourceOf = (file: string, address: string): string => {
  const { width, height } = sizeOf(file);
  return `{ uri: new URL(${JSON.stringify(address)}, import.meta.url).href, width: ${width}, height: ${height} }`;
};

const catalogued = /export \{ default as (\w+) \} from '(\.[^']+\.png)';/g;

/** Gives the browser what the phone's bundler gives: `x.png` is the file `x@3x.png`, with its size in points. */
export const pictures: Plugin = {
  name: 'pictures',
  enforce: 'pre',
  // A catalogue of pictures stays one module: the browser would else load some 700 before the app starts.
  transform: {
    filter: { code: catalogued },
    handler: (code, id) =>
      code.replace(catalogued, (_, name, path) => {
        const file = dense(resolve(dirname(id), path));
        return `export const ${name} = ${sourceOf(file, dense(path))};`;
      }),
  },
  resolveId(id, importer) {
    return importer && /^\..*\.png$/.test(id) ? resolve(dirname(importer), id) : null;
  },
  load(id) {
    const file = dense(id);
    // Packages bring pictures of their own, in one size.
    if (!id.endsWith('.png') || !existsSync(file)) return null;
    return `export default ${sourceOf(file, `./${basename(file)}`)};`;
  },
};
