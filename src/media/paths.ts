import { fileSystem } from '@/platform/fileSystem';
import { randomLetters } from '@/services/random';
import { copyAtomically, exists } from './files';
import { decodeFilePath, withoutFileScheme } from './names';

/** A local, readable file for a media URL. */
export interface NormalizedPath {
  path: string;
  /** True for a temporary copy, which the caller has to delete. */
  is_temp: boolean;
  original_uri: string;
}

export async function normalizePath(uri: string): Promise<NormalizedPath> {
  if (!uri) throw new Error('URI 不能为空');
  if (uri.startsWith('content://')) {
    return { path: await copyContent(uri), is_temp: true, original_uri: uri };
  }
  const decoded = decodeFilePath(uri);
  if (!decoded.startsWith('/')) return { path: uri, is_temp: false, original_uri: uri };
  // The undecoded name is tried second, because a file name may contain "%".
  for (const path of new Set([decoded, withoutFileScheme(uri)])) {
    if (await exists(path)) return { path, is_temp: false, original_uri: uri };
  }
  throw new Error(`文件不存在: ${decoded}`);
}

/**
 * Copies a "content://" file. The URL must stay as it is: decoded, it would refer to another
 * document.
 */
async function copyContent(uri: string): Promise<string> {
  const extension = /\.([a-z\d]+)(\?|$)/i.exec(uri)?.[1]?.toLowerCase() ?? 'mp4';
  const copy = cachePath('input', extension);
  try {
    await copyAtomically(uri, copy);
  } catch (error) {
    throw new Error(`无法复制文件: ${(error as Error).message}`, { cause: error });
  }
  return copy;
}

/** Deletes the file if it is a temporary copy. */
export async function cleanupTempPath({ path, is_temp }: NormalizedPath): Promise<void> {
  if (is_temp) await fileSystem.remove(path).catch(() => {});
}

export async function cleanupTempPaths(list: NormalizedPath[]): Promise<void> {
  await Promise.all(list.map(cleanupTempPath));
}

const cachePath = (prefix: string, extension: string) =>
  `${fileSystem.constants.cacheDir}/${prefix}_${Date.now()}_${randomLetters(6)}.${extension}`;

/** Removes slashes from the extension, since it may come from a server. */
export const generateOutputPath = (extension: string): string =>
  cachePath('output', extension.replace(/[/\\\0]/g, ''));

export const generatePreviewPath = (): string => cachePath('preview', 'jpg');
