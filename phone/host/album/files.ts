/*
 * Walks the album's folders with all their subfolders and picks out photos and videos by
 * extension, without looking at their content. The walk starts a lookup of size and date for each
 * hit and moves on; the results are filtered and sorted once all have arrived. Nothing is kept
 * between calls.
 */
import type { Dirent } from 'node:fs';
import { readdir, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { phoneDir } from '../folder.ts';
import { type Kind, kindOf } from './describe.ts';

export interface AlbumFile {
  path: string;
  kind: Kind;
  size: number;
  modified: number;
}

const roots = ['DCIM', 'Movies', 'Pictures'].map((name) => join(phoneDir, name));

async function* filesIn(folder: string): AsyncGenerator<{ path: string; kind: Kind }> {
  // A missing or unreadable folder counts as empty.
  const entries: Dirent[] = await readdir(folder, { withFileTypes: true }).catch(() => []);
  for (const entry of entries) {
    const path = join(folder, entry.name);
    const kind = kindOf(entry.name);
    // Files whose name starts with a dot are still being written.
    if (entry.name.startsWith('.')) continue;
    if (entry.isDirectory()) yield* filesIn(path);
    else if (entry.isFile() && kind) yield { path, kind };
  }
}

/** All photos and videos in the album's folders, newest first. */
export async function albumFiles(): Promise<AlbumFile[]> {
  const found: Promise<AlbumFile | null>[] = [];
  for (const root of roots) {
    for await (const file of filesIn(root)) {
      found.push(
        stat(file.path).then(
          ({ size, mtimeMs }) => ({ ...file, size, modified: Math.round(mtimeMs) }),
          () => null,
        ),
      );
    }
  }
  // Drops empty files and those whose lookup failed, such as files deleted since the walk.
  const files = (await Promise.all(found)).filter((file) => file !== null && file.size > 0);
  return (files as AlbumFile[]).sort(newestFirst);
}

type Place = Pick<AlbumFile, 'modified' | 'path'>;
/**
 * Equal dates fall back to the path, so the order does not depend on the walk.
 */
export const newestFirst = (one: Place, other: Place): number =>
  other.modified - one.modified || (one.path < other.path ? -1 : 1);
