/*
 * Checks the Base64 layer of `fileSystem` against a native module replaced by a map from path to
 * Base64 text. Bytes written through the wrapper must come back unchanged, whole or cut.
 */
import { expect, it, vi } from 'vitest';
// Imports the phone's version. Without the extension, it would be the browser's.
import { fileSystem } from './fileSystem.ts';

vi.mock('./module', () => {
  const files = new Map<string, string>();
  const native = {
    writeBytes: async (path: string, base64: string) => void files.set(path, base64),
    readBytes: async (path: string) => files.get(path),
    // Cuts the decoded bytes, not the Base64 text, in which four characters stand for three bytes.
    readHead: async (path: string, length: number) => btoa(atob(files.get(path)!).slice(0, length)),
    readTail: async (path: string, length: number) => btoa(atob(files.get(path)!).slice(-length)),
  };
  return { module: () => native };
});

it('converts bytes to Base64 for native modules, and back', async () => {
  // Covers each byte value once, including those above 127, which a text encoding would change.
  const bytes = Uint8Array.from({ length: 256 }, (_, value) => value);
  await fileSystem.writeBytes('a', bytes);
  expect(await fileSystem.readBytes('a')).toEqual(bytes);
  expect(await fileSystem.readHead('a', 2)).toEqual(Uint8Array.of(0, 1));
  expect(await fileSystem.readTail('a', 2)).toEqual(Uint8Array.of(254, 255));
});
