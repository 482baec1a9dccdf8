import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { appendFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { fail } from './fail.ts';
import { writeWhole } from './writeWhole.ts';

/** A value as it lies on disk: [key, text, 1 when enciphered]; null removes the key. */
type Line = [key: string, value: string | null, secret?: 1];

const isLine = (line: unknown): line is Line =>
  Array.isArray(line) &&
  typeof line[0] === 'string' &&
  (line[1] === null || typeof line[1] === 'string');

/** Keys and values in a log of one line a write, which survives a phone that is killed in the middle. */
export function openValues(folder: string) {
  const path = join(folder, 'store.log');
  const seal = sealer(join(folder, 'store.key'));
  const lines = new Map<string, Line>();
  const take = (line: Line) => {
    if (line[1] === null) lines.delete(line[0]);
    else lines.set(line[0], line);
  };
  readLines(path).forEach(take);
  const values = new Map<string, string>();
  for (const [key, [, value, secret]] of lines) {
    const text = secret ? seal.open(value!) : value;
    if (text !== null) values.set(key, text);
  }

  const textOf = (line: Line) => `${JSON.stringify(line)}\n`;
  // The first write begins with one line a key, so that the log does not grow for ever. Not the start: a
  // second phone that finds the port taken must leave the log of the first one alone.
  let isSound = false;
  async function put(line: Line): Promise<void> {
    take(line);
    const wasSound = isSound;
    // A full disk may cut a line off, to which the next one would be joined.
    isSound = false;
    if (wasSound) await appendFile(path, textOf(line));
    else {
      const all = [...lines.values()].map(textOf).join('');
      await writeWhole(path, (beside) => writeFile(beside, all, { mode: 0o600 }));
    }
    isSound = true;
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

/** A line that was cut off by a crash, or is no key and value, is left out; all others count. */
function readLines(path: string): Line[] {
  let text = '';
  try {
    text = readFileSync(path, 'utf8');
  } catch {}
  return text.split('\n').flatMap((line) => {
    try {
      return [JSON.parse(line)].filter(isLine);
    } catch {
      return [];
    }
  });
}

function sealer(path: string) {
  let secret: Buffer;
  try {
    secret = readFileSync(path);
    if (secret.length !== 32) throw new Error('Cut off');
  } catch {
    secret = randomBytes(32);
    writeFileSync(path, secret, { mode: 0o600 });
  }
  return {
    close(text: string): string {
      const iv = randomBytes(12);
      const cipher = createCipheriv('aes-256-gcm', secret, iv);
      const body = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
      return Buffer.concat([iv, cipher.getAuthTag(), body]).toString('base64');
    },
    /** Null when the value was sealed with a key that is gone: it counts as never stored. */
    open(sealed: string): string | null {
      try {
        const bytes = Buffer.from(sealed, 'base64');
        const decipher = createDecipheriv('aes-256-gcm', secret, bytes.subarray(0, 12));
        decipher.setAuthTag(bytes.subarray(12, 28));
        return decipher.update(bytes.subarray(28), undefined, 'utf8') + decipher.final('utf8');
      } catch {
        return null;
      }
    },
  };
}
