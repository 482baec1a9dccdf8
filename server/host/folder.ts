import { mkdirSync } from 'node:fs';
import { join, resolve } from 'node:path';

const root = resolve(process.env.SERVER_DIR ?? '.server');

/** A folder for what the server keeps, made when it is missing. */
export function folder(name = ''): string {
  const path = join(root, name);
  mkdirSync(path, { recursive: true });
  return path;
}
