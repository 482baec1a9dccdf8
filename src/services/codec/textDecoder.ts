import { utf8Text } from './utf8';

interface Decoder {
  decode(bytes: Uint8Array): string;
}
const platform = globalThis as { TextDecoder?: new () => Decoder };

// Some phones' engines have none, and the MessagePack package makes one while it loads.
platform.TextDecoder ??= class {
  decode = utf8Text;
};
const decoder = new platform.TextDecoder();

/** The fastest way from bytes to a text. */
export const asciiText = (bytes: Uint8Array): string => decoder.decode(bytes);
