import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { folder } from './folder.ts';

/** Records that survive a restart. The file is written beside its place, so that a killed server leaves a whole one. */
export function jsonStore<T>(name: string) {
  const file = join(folder(), `${name}.json`);
  const records: Record<string, T> = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {};
  const save = () => {
    writeFileSync(`${file}.new`, JSON.stringify(records));
    renameSync(`${file}.new`, file);
  };
  return { records, save };
}
