import { utf8Text } from './utf8';

interface Decoder {
  decode(bytes: Uint8Array): string;
}
const platform = globalThis as {
  TextDecoder?: new (encoding?: string, options?: { fatal?: boolean }) => Decoder;
};

// Some phones' engines lack TextDecoder, and the MessagePack package creates one on import.
platform.TextDecoder ??= class {
  constructor(encoding = 'utf-8') {
    if (encoding !== 'utf-8') throw new RangeError(`Unknown encoding: ${encoding}`);
  }
  decode = utf8Text;
};
const { TextDecoder } = platform;
const decoder = new TextDecoder();

/** Decodes ASCII bytes by the platform's decoder, which is the fastest way. */
export const asciiText = (bytes: Uint8Array): string => decoder.decode(bytes);

/** Returns undefined if the text is not in this encoding, or the phone does not know it. */
export function textIn(encoding: string, bytes: Uint8Array): string | undefined {
  try {
    return new TextDecoder(encoding, { fatal: true }).decode(bytes);
  } catch {
    return undefined;
  }
}
