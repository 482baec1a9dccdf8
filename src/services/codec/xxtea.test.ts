/*
 * Checks the cipher in both directions against known results, and that a wrong key is noticed.
 */
import { describe, expect, it } from 'vitest';
import { decipher, encipher } from './xxtea';

const bytes = (text: string) => new TextEncoder().encode(text);

// The keys have 10, 16 and 19 bytes, which covers filling up with zeros, an exact fit and cutting
// off.
describe('xxtea', () => {
  // The first is the published example of the cipher, the others come from a separate implementation.
  it.each([
    ['Hello World! 你好，中国！', '1234567890', 'QncB1C0rHQoZ1eRiPM4dsZtRi9pNrp7sqvX76cFXvrrIHXL6'],
    ['hello', '1234567890abcdef', '4GvDLwHNhw6s8aAP'],
    ['你好，世界', 'a key of 19 letters', 'RxtyYDFRTr0C8WZSEJkQZVj9veE='],
  ])('encrypts %s like other implementations', (text, key, known) => {
    const secret = encipher(bytes(text), bytes(key));
    expect(Buffer.from(secret).toString('base64')).toBe(known);
    expect(new TextDecoder().decode(decipher(secret, bytes(key))!)).toBe(text);
  });

  it('returns null for a wrong key', () => {
    // The wrong key turns the length word into a number that cannot fit the data.
    expect(decipher(encipher(bytes('hello'), bytes('one')), bytes('two'))).toBeNull();
  });
});
