import { utf8Text } from './utf8';

interface Decoder {
  decode(bytes: Uint8Array): string;
}
const platform = globalThis as { TextDecoder?: new () => Decoder };

// Some phones' engines lack TextDecoder, and the MessagePack package creates one on import.
platform.TextDecoder ??= class {
  decode = utf8Text;
};
const decoder = new platform.TextDecoder();

/** Decodes ASCII bytes by the platform's decoder, which is the fastest way. */
export const asciiText = (bytes: Uint8Array): string => decoder.decode(bytes);
