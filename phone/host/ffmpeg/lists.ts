import { closeSync, openSync, readSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { dirname, resolve } from 'node:path';
import { fail } from '../fail.ts';
import { confine } from '../folder.ts';
import { readToken } from './tokens.ts';

const linesOf = async (path: string) => (await readFile(path, 'utf8')).split(/[\r\n\0]+/);

/** An entry of a list is a path, from the list's folder on. */
function entryOf(list: string, entry: string): Promise<string> {
  const path = entry.replace(/^file:(\/\/(?=\/))?/, '');
  if (/^[a-z][\w+.-]+[:,]|\\/i.test(path))
    throw fail('EACCES', `Not a file of the phone: ${entry}`);
  return confine(resolve(dirname(list), path));
}

/** Checks a list of files to be joined. */
export async function guardConcatList(list: string): Promise<void> {
  for (const line of await linesOf(list)) {
    const [word, end] = readToken(line, 0, ' \t');
    if (word === 'file') await entryOf(list, readToken(line, end, ' \t')[0]);
    else if (line.trim() && !/^\s*(#|(ffconcat|duration|inpoint|outpoint)\s)/.test(line)) {
      throw fail('EACCES', `Not allowed in a list of files: ${line}`);
    }
  }
}

/** The first bytes of a file as text; none when it cannot be read. */
export function readStart(path: string, length: number): string {
  let file: number | undefined;
  try {
    file = openSync(path, 'r');
    const bytes = Buffer.alloc(length);
    return bytes.toString('latin1', 0, readSync(file, bytes, 0, length, 0));
  } catch {
    return '';
  } finally {
    if (file !== undefined) closeSync(file);
  }
}

export const isPlaylist = (path: string): boolean => readStart(path, 7) === '#EXTM3U';

/** Checks a playlist in a file: it may name files of the phone and remote media, but no remote playlist. */
export async function guardPlaylist(path: string, depth = 0): Promise<void> {
  if (depth > 3) throw fail('EACCES', `Too many playlists within each other: ${path}`);
  const lines = await linesOf(path);
  const isMaster = lines.some((line) => line.startsWith('#EXT-X-STREAM-INF'));
  for (const line of lines) {
    const isTag = line.startsWith('#');
    const entries = isTag ? addressesOf(line) : [line.trim()].filter(Boolean);
    const areMedia = isTag ? /^#EXT-X-(KEY|MAP)/.test(line) : !isMaster;
    for (const entry of entries) {
      // A remote playlist could name files of this machine in turn.
      if (areMedia && /^https?:\/\//i.test(entry)) continue;
      const file = await entryOf(path, entry);
      if (isPlaylist(file)) await guardPlaylist(file, depth + 1);
    }
  }
}

const addressesOf = (tag: string): string[] =>
  [...tag.matchAll(/URI=(?:"([^"]*)"?|([^,]*))/g)].map(
    ([, quoted, plain]) => quoted ?? plain ?? '',
  );
