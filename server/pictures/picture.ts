import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { address } from '../host/address.ts';
import { drawings } from './drawings.ts';

/** Browsers keep a drawing for good, so its address changes with the code that draws it. */
const version = (() => {
  const hash = createHash('sha1');
  for (const folder of ['.', '../scenes']) {
    const files = new URL(`${folder}/`, import.meta.url);
    for (const name of readdirSync(files).sort()) hash.update(readFileSync(new URL(name, files)));
  }
  return hash.digest('hex').slice(0, 8);
})();

/** Address of a picture that the server draws on demand, with its size for whoever lays it out before it is loaded. */
export function picture(name: keyof typeof drawings, values: Record<string, string> = {}): string {
  const { width, height } = drawings[name];
  const query = new URLSearchParams({ ...values, version });
  return `${address}/pictures/${name}.svg?${query}#width=${width}&height=${height}`;
}
