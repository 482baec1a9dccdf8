import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { readFileSync, renameSync, writeFileSync } from 'node:fs';
import { type FileHandle, open } from 'node:fs/promises';
import { join } from 'node:path';

/** A value as it lies on disk: [key, text, 1 when enciphered]; null removes the key. */
type Line = [key: string, value: string | null, secret?: 1];

/** Keys and values in a log of one line a write, which survives a phone that is killed in the middle. */
export function openValues(folder: string) {
  const path = join(folder, 'store.log');
  const seal = sealer(join(folder, 'store.key'));
  const lines = new Map<string, Line>();
  for (const line of readLines(path)) {
    if (line[1] === null) lines.delete(line[0]);
    else lines.set(line[0], line);
  }
  // Begin with one line a key, so that the log does not grow for ever.
  const compact = [...lines.values()].map((line) => `${JSON.stringify(line)}\n`).join('');
  writeFileSync(`${path}.new`, compact, { mode: 0o600 });
  renameSync(`${path}.new`, path);

  const values = new Map<string, string>();
  for (const [key, [, value, secret]] of lines) {
    const text = secret ? seal.open(value!) : value;
    if (text !== null) values.set(key, text);
  }
  let file: Promise<FileHandle> | undefined;
  let last: Promise<unknown> = Promise.resolve();
  return {
    all: () => Object.fromEntries(values),
    write(key: string, value: string | null, secret = false): Promise<void> {
      if (value === null) values.delete(key);
      else values.set(key, value);
      const line: Line = secret && value !== null ? [key, seal.close(value), 1] : [key, value];
      file ??= open(path, 'a');
      const append = async () => void (await (await file!).write(`${JSON.stringify(line)}\n`));
      const done = last.then(append, append);
      last = done;
      return done;
    },
  };
}

/** A line that was cut off by a crash is left out; all before it count. */
function readLines(path: string): Line[] {
  let text = '';
  try {
    text = readFileSync(path, 'utf8');
  } catch {}
  return text.split('\n').flatMap((line) => {
    try {
      return [JSON.parse(line) as Line];
    } catch {
      return [];
    }
  });
}

function sealer(path: string) {
  let secret: Buffer;
  try {
    secret = readFileSync(path);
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
