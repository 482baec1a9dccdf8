import { closeSync, openSync, readSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import type { Plugin } from 'vite';

const density = 3;

/** Width and height stand in a fixed place of every PNG file. */
function sizeOf(file: string) {
  const head = Buffer.alloc(24);
  const handle = openSync(file, 'r');
  readSync(handle, head, 0, 24, 0);
  closeSync(handle);
  return { width: head.readUInt32BE(16) / density, height: head.readUInt32BE(20) / density };
}

/** Gives the browser what the phone's bundler gives: `x.png` is the file `x@3x.png`, with its size in points. */
export const pictures: Plugin = {
  name: 'pictures',
  enforce: 'pre',
  resolveId(id, importer) {
    return importer && /^\..*\.png$/.test(id) ? resolve(dirname(importer), id) : null;
  },
  load(id) {
    if (!id.endsWith('.png') || id.endsWith(`@${density}x.png`)) return null;
    const file = id.replace(/\.png$/, `@${density}x.png`);
    const { width, height } = sizeOf(file);
    return `import uri from ${JSON.stringify(`${file}?url`)};
export default { uri, width: ${width}, height: ${height} };`;
  },
};
