import { appendFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { fail } from './fail.ts';
import { linesOf } from './linesOf.ts';
import { sealer } from './seal.ts';
import { writeWhole } from './writeWhole.ts';

/** A value as it lies on disk: [key, text, 1 when enciphered]; null removes the key. */
type Line = [key: string, value: string | null, secret?: 1];

const isLine = (line: unknown): line is Line =>
  Array.isArray(line) &&
  typeof line[0] === 'string' &&
  (line[1] === null || typeof line[1] === 'string');

/** The log is written anew when it is so many times as long as its live lines. */
const MAX_GROWTH = 4;
/** Bytes up to which that is not worth the while. */
const SMALL_LOG = 64 * 1024;

/** Undefined for a line that was cut off by a crash, or is no key and value. */
function parseLine(text: string): Line | undefined {
  try {
    const line: unknown = JSON.parse(text);
    return isLine(line) ? line : undefined;
  } catch {
    return undefined;
  }
}

/** Keys and values in a log of one line a write, which survives a phone that is killed in the middle. */
export function openValues(folder: string) {
  const path = join(folder, 'store.log');
  const seal = sealer(join(folder, 'store.key'));
  const lines = new Map<string, Line>();
  const take = (line: Line) => {
    if (line[1] === null) lines.delete(line[0]);
    else lines.set(line[0], line);
  };
  // A log that cannot be read ends the start: taken for an empty one, it would be written over.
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
  // The first write begins with one line a key, as does each that finds the log grown too long. Not the start:
  // a second phone that finds the port taken must leave the log of the first one alone.
  let room = 0;
  async function put(line: Line): Promise<void> {
    take(line);
    const text = textOf(line);
    const appends = text.length <= room;
    const before = room;
    // A full disk may cut a line off, to which the next one would be joined.
    room = 0;
    if (appends) {
      await appendFile(path, text);
      room = before - text.length;
    } else {
      const all = [...lines.values()].map(textOf).join('');
      await writeWhole(path, (beside) => writeFile(beside, all, { mode: 0o600 }));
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
