import { fileSystem } from '@/platform/fileSystem';
import { downloadFile } from './download';
import { unlink } from './files';
import { decodeFilePath, generateUID, getFileName } from './names';

export interface WithDownloadedOptions {
  /** By default, the file name in the URL. */
  fileName?: string;
  headers?: Record<string, string>;
  /** Keeps the file for this long afterwards: for sharing, as the other app may read it later. */
  keepForMs?: number;
}

/** The name comes from outside and becomes part of a path: no slashes, ".." or similar. */
const isPlainName = (name: string): boolean => !/^\.*$|[/\\\0]/.test(name);

/** The file name at the end of a URL, or `fallback` if there is no valid one. */
export function fileNameOfUrl(url: string, fallback: string): string {
  const name = decodeFilePath(getFileName(url.replace(/[?#].*/s, '')));
  return isPlainName(name) ? name : fallback;
}

/**
 * Downloads a file into a temporary folder and passes it to `use`, which may write further files
 * there. The folder is deleted afterwards, even on failure.
 */
export async function withDownloaded<T>(
  url: string,
  use: (path: string, folder: string) => Promise<T>,
  { fileName = '', headers, keepForMs }: WithDownloadedOptions = {},
): Promise<T> {
  const folder = `${fileSystem.constants.cacheDir}/download_${generateUID()}`;
  const path = `${folder}/${isPlainName(fileName) ? fileName : fileNameOfUrl(url, 'download')}`;
  const remove = () => unlink(folder).catch(() => {});
  try {
    await fileSystem.makeFolder(folder);
    await downloadFile(url, path, headers);
    return await use(path, folder);
  } finally {
    if (keepForMs) setTimeout(remove, keepForMs);
    else await remove();
  }
}
