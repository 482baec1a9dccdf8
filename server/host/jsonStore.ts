import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { folder } from './folder.ts';

/**
 * Records that are kept after a restart. Renames a complete file into place, so that killing the
 * server cannot leave a partial one.
 */
export function jsonStore<T>(name: string) {
  const file = join(folder(), `${name}.json`);
  const records: Record<string, T> = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {};
  const save = () => {
    writeFileSync(`${file}.new`, JSON.stringify(records));
    renameSync(`${file}.new`, file);
  };
  return { records, save };
}
