/*
 * Converts between the app's encrypted text and plain objects. The key names take the app's view:
 * what it encrypts is deciphered here with its encryption key, and responses are enciphered with
 * its decryption key.
 */
import { decode, encode } from '@msgpack/msgpack';
import { decipher, encipher } from '../../src/services/codec/xxtea.ts';

const keyOf = (name: 'XXTEA_ENCRYPT_KEY' | 'XXTEA_DECRYPT_KEY') => Buffer.from(process.env[name]!);

/** Decodes a request: encrypted MessagePack in Base64. Returns null if it is invalid. */
export function readParams(body: string): Record<string, unknown> | null {
  try {
    const plain = decipher(Buffer.from(body, 'base64'), keyOf('XXTEA_ENCRYPT_KEY'));
    return plain && (decode(plain) as Record<string, unknown>);
  } catch {
    return null;
  }
}

export const writeAnswer = (envelope: object): string =>
  Buffer.from(encipher(encode(envelope), keyOf('XXTEA_DECRYPT_KEY'))).toString('base64');
