import { mkdirSync } from 'node:fs';
import { join, resolve } from 'node:path';

const root = resolve(process.env.SERVER_DIR ?? '.server');

/** Returns a folder for the server's data, and creates it if necessary. */
export function folder(name = ''): string {
  const path = join(root, name);
  mkdirSync(path, { recursive: true });
  return path;
}
