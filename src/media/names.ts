import { CryptoHelper } from '@/services/crypto';
import { unixSeconds } from '@/services/unixSeconds';

// What can be told from a path or an address alone; no file is touched.

function decoded(uri: string): string {
  try {
    return decodeURIComponent(uri);
  } catch {
    return uri;
  }
}

export const withoutFileScheme = (uri: string): string => uri.replace(/^file:\/\//, '');

export const decodeFilePath = (uri: string | null | undefined): string =>
  uri ? withoutFileScheme(decoded(uri)) : '';

/** An address that names this very file, whatever characters its name holds. */
export const fileUri = (path: string): string =>
  `file://${encodeURI(path).replace(/[#?]/g, encodeURIComponent)}`;

/** A path as `Image` and the players take it; an address stays as it is. */
export const toUri = (path: string): string => (path.startsWith('/') ? fileUri(path) : path);

/** Nothing in it is left to escape. */
const escaped = /^([\w!$&'()*+,./:;=@~-]|%[\da-f]{2})*$/i;

/** A path or any address as the players take it; escapes that an address has already are kept. */
export function playableUri(uri: string): string {
  if (uri.startsWith('/')) return fileUri(uri);
  if (uri.startsWith('file://')) return escaped.test(uri) ? uri : fileUri(withoutFileScheme(uri));
  return encodeURI(uri).replace(/%25([\da-f]{2})/gi, '%$1');
}

export const getFileName = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

/** With its slash. */
export const folderOf = (path: string): string => path.slice(0, path.lastIndexOf('/') + 1);

/** ".mp4" of "/a.b/clip.mp4"; empty when the file name has none. */
export const extensionOf = (path: string): string => /[^/](\.[^./]*)$/.exec(path)?.[1] ?? '';

export const modifyFileExtension = (path: string, extension: string): string =>
  `${path.slice(0, path.length - extensionOf(path).length)}.${extension}`;

const formats = {
  video: ['mp4', 'avi', 'wmv', 'webm', 'mkv', 'mov', 'flv', 'ts', 'm4v', '3gp', 'm3u8'],
  audio: ['mp3', 'wma', 'aac', 'mpc', 'flac', 'wav', 'ogg', 'm4a', 'opus'],
  image: ['png', 'jpeg', 'jpg', 'heic', 'gif', 'webp', 'bmp', 'avif'],
};

/** The extension that an address shows, or the usual one of its kind. */
export function getSourceFormat(uri: string, type: string): string {
  const known = Object.hasOwn(formats, type) ? formats[type as keyof typeof formats] : ['mp4'];
  const extension = extensionOf(uri.replace(/[?#].*/s, ''))
    .slice(1)
    .toLowerCase();
  return type in formats && known.includes(extension) ? extension : known[0]!;
}

/** 32 hexadecimal digits, for records and file names. */
export const generateUID = (): string => CryptoHelper.md5(`${unixSeconds()}${Math.random()}`);
