import { CryptoHelper } from '@/services/crypto';
import { unixSeconds } from '@/services/unixSeconds';

// Pure functions on paths and URLs, without file access.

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

/** The "file://" URL of a path, with special characters escaped. */
export const fileUri = (path: string): string =>
  `file://${encodeURI(path).replace(/[#?]/g, encodeURIComponent)}`;

/** Converts a path to a URL for `Image` and the players; a URL stays unchanged. */
export const toUri = (path: string): string => (path.startsWith('/') ? fileUri(path) : path);

/** Matches a URL that is completely escaped already. */
const escaped = /^([\w!$&'()*+,./:;=@~-]|%[\da-f]{2})*$/i;

/** Converts a path or URL to a URL that the players accept. Existing escapes are kept. */
export function playableUri(uri: string): string {
  if (uri.startsWith('/')) return fileUri(uri);
  if (uri.startsWith('file://')) return escaped.test(uri) ? uri : fileUri(withoutFileScheme(uri));
  return encodeURI(uri).replace(/%25([\da-f]{2})/gi, '%$1');
}

export const getFileName = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

/** The folder of a path, with a trailing slash. */
export const folderOf = (path: string): string => path.slice(0, path.lastIndexOf('/') + 1);

/** Extension with its dot, such as ".mp4" for "/a.b/clip.mp4"; '' if the file name has none. */
export const extensionOf = (path: string): string => /[^/](\.[^./]*)$/.exec(path)?.[1] ?? '';

export const modifyFileExtension = (path: string, extension: string): string =>
  `${path.slice(0, path.length - extensionOf(path).length)}.${extension}`;

const formats = {
  video: ['mp4', 'avi', 'wmv', 'webm', 'mkv', 'mov', 'flv', 'ts', 'm4v', '3gp', 'm3u8'],
  audio: ['mp3', 'wma', 'aac', 'mpc', 'flac', 'wav', 'ogg', 'm4a', 'opus'],
  image: ['png', 'jpeg', 'jpg', 'heic', 'gif', 'webp', 'bmp', 'avif'],
};

/** The extension in a URL if it is known for this type of media, else the type's default. */
export function getSourceFormat(uri: string, type: string): string {
  const known = Object.hasOwn(formats, type) ? formats[type as keyof typeof formats] : ['mp4'];
  const extension = extensionOf(uri.replace(/[?#].*/s, ''))
    .slice(1)
    .toLowerCase();
  return type in formats && known.includes(extension) ? extension : known[0]!;
}

/** A random id of 32 hex digits, for records and file names. */
export const generateUID = (): string => CryptoHelper.md5(`${unixSeconds()}${Math.random()}`);
