import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { isMissing } from './exists.ts';

const KEY_LENGTH = 32;

/**
 * Creates a new key only if there is none, or a truncated one: a new key makes everything encrypted
 * before unreadable.
 */
function keyIn(path: string): Buffer {
  try {
    const key = readFileSync(path);
    if (key.length === KEY_LENGTH) return key;
  } catch (error) {
    if (!isMissing(error)) throw error;
  }
  const key = randomBytes(KEY_LENGTH);
  writeFileSync(path, key, { mode: 0o600 });
  return key;
}

/** Encrypts texts with the key stored at `path`. */
export function sealer(path: string) {
  const key = keyIn(path);
  return {
    close(text: string): string {
      const iv = randomBytes(12);
      const cipher = createCipheriv('aes-256-gcm', key, iv);
      const body = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
      return Buffer.concat([iv, cipher.getAuthTag(), body]).toString('base64');
    },
    /** Returns null if the text was encrypted with a lost key; it then counts as not stored. */
    open(sealed: string): string | null {
      try {
        const bytes = Buffer.from(sealed, 'base64');
        const decipher = createDecipheriv('aes-256-gcm', key, bytes.subarray(0, 12));
        decipher.setAuthTag(bytes.subarray(12, 28));
        return decipher.update(bytes.subarray(28), undefined, 'utf8') + decipher.final('utf8');
      } catch {
        return null;
      }
    },
  };
}
