import { appendFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { fail } from './fail.ts';
import { linesOf } from './linesOf.ts';
import { sealer } from './seal.ts';
import { writeAtomically } from './writeAtomically.ts';

/** A line of the log: [key, text, 1 if encrypted]; null removes the key. */
type Line = [key: string, value: string | null, secret?: 1];

const isLine = (line: unknown): line is Line =>
  Array.isArray(line) &&
  typeof line[0] === 'string' &&
  (line[1] === null || typeof line[1] === 'string');

/** The log is compacted when it has grown to this many times the size of its current values. */
const MAX_GROWTH = 4;
/** Bytes; a smaller log is not compacted. */
const SMALL_LOG = 64 * 1024;

/** Returns undefined for a line that a crash cut off, or that has another format. */
function parseLine(text: string): Line | undefined {
  try {
    const line: unknown = JSON.parse(text);
    return isLine(line) ? line : undefined;
  } catch {
    return undefined;
  }
}

/**
 * A key-value store in an append-only log, which survives the phone being killed while it writes.
 */
export function openValues(folder: string) {
  const path = join(folder, 'store.log');
  const seal = sealer(join(folder, 'store.key'));
  const lines = new Map<string, Line>();
  const take = (line: Line) => {
    if (line[1] === null) lines.delete(line[0]);
    else lines.set(line[0], line);
  };
  // An unreadable log must stop the start; treated as empty, it would be overwritten.
  for (const text of linesOf(path)) {
    const line = parseLine(text);
    if (line) take(line);
  }
  const values = new Map<string, string>();
  for (const [key, [, value, secret]] of lines) {
    const text = secret ? seal.open(value!) : value;
    if (text !== null) values.set(key, text);
  }

  const textOf = (line: Line) => `${JSON.stringify(line)}\n`;
  // The first write compacts the log, as does each that finds it too long. Reading it at the start
  // must not: a second phone, which finds the port taken, has to leave the first one's log alone.
  let room = 0;
  async function put(line: Line): Promise<void> {
    take(line);
    const text = textOf(line);
    const appends = text.length <= room;
    const before = room;
    // A full disk may truncate this line, and the next one would be appended to it: compact next
    // time.
    room = 0;
    if (appends) {
      await appendFile(path, text);
      room = before - text.length;
    } else {
      const all = [...lines.values()].map(textOf).join('');
      await writeAtomically(path, (beside) => writeFile(beside, all, { mode: 0o600 }));
      room = Math.max(SMALL_LOG, (MAX_GROWTH - 1) * all.length);
    }
  }
  let last: Promise<unknown> = Promise.resolve();
  return {
    all: () => Object.fromEntries(values),
    async write(key: string, value: string | null, secret = false): Promise<void> {
      if (!isLine([key, value])) throw fail('EINVAL', 'Keys and values are texts');
      if (value === null) values.delete(key);
      else values.set(key, value);
      const line: Line = secret && value !== null ? [key, seal.close(value), 1] : [key, value];
      const work = () => put(line);
      const done = last.then(work, work);
      last = done;
      return done;
    },
  };
}
