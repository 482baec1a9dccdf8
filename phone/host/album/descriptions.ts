import { readFileSync } from 'node:fs';
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { systemDir } from '../folder.ts';
import { readMovieHeader } from '../movieHeader.ts';
import { writeAtomically } from '../writeAtomically.ts';
import type { Description } from './describe.ts';
import { describe } from './describe.ts';
import type { AlbumFile } from './files.ts';

/** A cached description, and the file's size and date when it was read. */
type Entry = [state: string, description: Description];

const index = join(systemDir, 'album.json');
const known = new Map<string, Entry>(load());
let saving: NodeJS.Timeout | undefined;

function load(): [string, Entry][] {
  try {
    return JSON.parse(readFileSync(index, 'utf8'));
  } catch {
    return [];
  }
}

function save(): void {
  if (saving) return;
  saving = setTimeout(() => {
    saving = undefined;
    const text = JSON.stringify([...known]);
    // Only a cache: lost entries are read again.
    writeAtomically(index, (beside) => writeFile(beside, text)).catch(() => {});
  }, 500).unref();
}

async function read({ path, kind }: AlbumFile): Promise<Description | null> {
  const header = kind === 'video' && (await readMovieHeader(path));
  if (!header) return describe(path);
  const { width, height, duration } = header;
  return { width, height, duration };
}

/** Returns a file's dimensions and duration, cached because some files need a run of ffprobe. */
export async function descriptionOf(file: AlbumFile): Promise<Description> {
  const { path, size, modified } = file;
  const state = `${size}-${modified}`;
  const entry = known.get(path);
  if (entry?.[0] === state) return entry[1];
  const description = (await read(file).catch(() => null)) ?? { width: 0, height: 0, duration: 0 };
  known.set(path, [state, description]);
  save();
  return description;
}

/** Removes the cache entries of deleted files. */
export function keepOnly(files: AlbumFile[]): void {
  if (known.size <= files.length) return;
  const paths = new Set(files.map(({ path }) => path));
  for (const path of known.keys()) if (!paths.has(path)) known.delete(path);
}
