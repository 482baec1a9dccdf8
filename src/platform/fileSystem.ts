/*
 * Wraps the native file module so that callers pass and receive `Uint8Array`, while Base64 text
 * crosses the bridge. Methods that carry bytes are replaced by versions that encode arguments or
 * decode results; everything else is reached through the prototype.
 */
import type { FileSystem, FileSystemConstants, FileSystemEvents } from './contracts/FileSystem';
import { module } from './module';
import type { Module } from './moduleTypes';

declare const atob: (text: string) => string;
declare const btoa: (binary: string) => string;

/**
 * Distributes over unions: `Uint8Array | null` becomes `string | null`.
 */
type Encoded<T> = T extends Uint8Array ? string : T;

/** Native modules cannot pass bytes, so they use Base64. */
type InBase64<T> = {
  [K in keyof T]: T[K] extends (...args: infer A) => infer R
    ? (...args: { [I in keyof A]: Encoded<A[I]> }) => Encoded<R>
    : never;
};

function decode(base64: string): Uint8Array {
  const binary = atob(base64);
  const bytes = new Uint8Array(binary.length);
  for (let i = 0; i < bytes.length; i++) bytes[i] = binary.charCodeAt(i);
  return bytes;
}

/**
 * Builds one character per byte, since `btoa` takes only codes up to 255. Passing a whole file to
 * one `String.fromCharCode` call could exceed the engine's limit on arguments.
 */
function encode(bytes: Uint8Array): string {
  let binary = '';
  for (const byte of bytes) binary += String.fromCharCode(byte);
  return btoa(binary);
}

const phone = module('FileSystem') as unknown as Module<
  InBase64<FileSystem>,
  FileSystemEvents,
  FileSystemConstants
>;

/** Never undefined: every phone has this module. */
export const fileSystem: Module<FileSystem, FileSystemEvents, FileSystemConstants> = Object.assign(
  Object.create(phone) as typeof phone,
  {
    // Calls `phone`, not `this`, which would find this override again and never end.
    readBytes: async (path: string) => decode(await phone.readBytes(path)),
    readHead: async (path: string, length: number) => decode(await phone.readHead(path, length)),
    readTail: async (path: string, length: number) => decode(await phone.readTail(path, length)),
    readRemoteStart: async (...asked: Parameters<FileSystem['readRemoteStart']>) =>
      decode(await phone.readRemoteStart(...asked)),
    readPart: async (path: string, start: number, length: number) =>
      decode(await phone.readPart(path, start, length)),
    writeBytes: (path: string, bytes: Uint8Array) => phone.writeBytes(path, encode(bytes)),
  },
);
