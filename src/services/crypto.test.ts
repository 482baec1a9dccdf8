import { createHash } from 'node:crypto';
import { expect, it } from 'vitest';
import { CryptoHelper, decryptResponse, encryptParams } from './crypto';

const key = 'a request key of 19';
const params = {
  lan: 'zh_Hans',
  token: undefined,
  logined: false,
  time_stamp: 1700000000,
  time_zone: -28800,
  speed: 1.5,
  info: { title: '你好 😀', tags: ['a', 'b'], long: 'x'.repeat(40) },
};
/** Written once by other packages: MessagePack of Python, XXTEA of Node. */
const known =
  'hQ99ecEFFeg/2sQpqaV/7i7gMV8o+NYAvaqAWsd1E5tEp82vhNqylHbz+lfpO7gH310tg3q8tQdb+1bwYFnwwZkH03O6bgl0Vyo2j6oSWC/ZVE1MMFqA2SseaP9x8mNCsvXSqp8u81gK3SW7VHaRFKgsHWOx5rgpsDQQYEIr+hgza0Z43AFpQt+tQhM8unpgYpCRGIAV2qHjzSiPKIwHgA==';

it('is compatible with other implementations', () => {
  expect(encryptParams(params, key)).toBe(known);
  expect(encryptParams(params, `${key.slice(0, 16)}other end`)).toBe(known);
  // Servers may break the lines.
  expect(decryptResponse(known.replace(/(.{76})/g, '$1\r\n'), key)).toEqual({
    ...params,
    token: null,
  });
});

it.each([
  ['nothing', ''],
  ['another key', encryptParams(params, 'another key')],
  ['no Base64', 'abcde'],
  ['a page of a proxy', '<html>Bad gateway</html>'],
])('decryptResponse throws for %s', (_, text) => {
  expect(() => decryptResponse(text, key)).toThrow();
});

it.each(['', 'plain', 'x'.repeat(55), 'x'.repeat(56), 'x'.repeat(64), '你好 😀é'.repeat(4000)])(
  'agrees with the platform on texts (%#)',
  (text) => {
    const bytes = Buffer.from(text);
    expect(CryptoHelper.md5(text)).toBe(createHash('md5').update(text).digest('hex'));
    expect(CryptoHelper.base64Encode(bytes)).toBe(bytes.toString('base64'));
    expect(Buffer.from(CryptoHelper.base64Decode(bytes.toString('base64'))).toString()).toBe(text);
    expect(CryptoHelper.stringWithDecrypedArray(bytes)).toBe(text);
  },
);

it('throws for invalid texts instead of repairing them', () => {
  expect(() => CryptoHelper.xxteaEncrypt('\ud800', key)).toThrow('Malformed string');
  const read = (...bytes: number[]) =>
    CryptoHelper.stringWithDecrypedArray(Uint8Array.of(...bytes));
  expect(() => read(0xe4, 0xbd)).toThrow('Unfinished UTF-8 octet sequence');
  expect(() => read(0x41, 0xa0)).toThrow('Bad UTF-8 encoding 0xa0');
  expect(() => read(0xf4, 0x90, 0x80, 0x80)).toThrow(
    'Character outside valid Unicode range: 0x110000',
  );
});
