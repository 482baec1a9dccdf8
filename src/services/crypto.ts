import './codec/textDecoder';
import { decode, encode } from '@msgpack/msgpack';
import { fromBase64, latin1Bytes, latin1Text, toBase64 } from './codec/base64';
import { md5 } from './codec/md5';
import { utf8Bytes, utf8Text } from './codec/utf8';
import { decipher, encipher } from './codec/xxtea';

type Bytes = Uint8Array;

export const CryptoHelper = {
  /** Returns empty input unchanged. */
  xxteaEncrypt<T extends Bytes | string | null | undefined>(data: T, key: string): Bytes | T {
    if (!data?.length) return data;
    return encipher(typeof data === 'string' ? utf8Bytes(data) : data, utf8Bytes(key));
  },
  /** Returns null when the bytes were not encrypted with this key. */
  xxteaDecrypt<T extends Bytes | null | undefined>(data: T, key: string): Bytes | T | null {
    return data?.length ? decipher(data, utf8Bytes(key)) : data;
  },
  messagePack: (value: unknown): Bytes => encode(value),
  messageUnpack: (bytes: Bytes): unknown => decode(bytes),
  base64Encode: (data: Bytes | string): string =>
    toBase64(typeof data === 'string' ? latin1Bytes(data) : data),
  base64Decode: fromBase64,
  base64DecodeString: (text: string): string => latin1Text(fromBase64(text)),
  stringWithDecrypedArray: utf8Text,
  urlEncode: encodeURIComponent as (text: string) => string,
  urlDecode: decodeURIComponent,
  md5: (text: string, salt?: string): string => md5(text + (salt ?? '')),
};

/** Encodes request parameters: MessagePack, encrypted, then Base64. */
export const encryptParams = (params: object, key: string): string =>
  toBase64(encipher(encode(params), utf8Bytes(key)));

/** Throws when the text was not encrypted with this key. */
export function decryptResponse(text: string, key: string): unknown {
  const plain = decipher(fromBase64(text), utf8Bytes(key));
  if (!plain) throw new Error('The answer was not enciphered with this key');
  return decode(plain);
}
