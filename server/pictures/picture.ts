import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { address } from '../host/address.ts';
import { drawings } from './drawings.ts';

/** Browsers cache pictures permanently, so the URL contains a hash of the code that draws them. */
const version = (() => {
  const hash = createHash('sha1');
  for (const folder of ['.', '../../scenes']) {
    const files = new URL(`${folder}/`, import.meta.url);
    for (const name of readdirSync(files).sort()) hash.update(readFileSync(new URL(name, files)));
  }
  return hash.digest('hex').slice(0, 8);
})();

/**
 * Returns the URL of a picture that the server draws on demand. Includes its size for the layout.
 */
export function picture(name: keyof typeof drawings, values: Record<string, string> = {}): string {
  const { width, height } = drawings[name];
  const query = new URLSearchParams({ ...values, version });
  return `${address}/pictures/${name}.svg?${query}#width=${width}&height=${height}`;
}
