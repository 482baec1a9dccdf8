import { fileSystem } from '@/platform/fileSystem';
import { downloadFile } from './download';
import { unlink } from './files';
import { decodeFilePath, generateUID, getFileName } from './names';

export interface WithDownloadedOptions {
  /** Without it, the name that the address ends in. */
  fileName?: string;
  headers?: Record<string, string>;
  /** For sharing: the other app reads the file only after the share sheet has returned. */
  keepForMs?: number;
}

/** A name from outside becomes a path: it must name a file, and in no other folder. */
const isPlainName = (name: string): boolean => !/^\.*$|[/\\\0]/.test(name);

/** The file name that the path of an address ends in, when it can serve as one. */
export function fileNameOfUrl(url: string, fallback: string): string {
  const name = decodeFilePath(getFileName(url.replace(/[?#].*/s, '')));
  return isPlainName(name) ? name : fallback;
}

/**
 * Fetches a file into a work folder of its own and lends it to `use`, which may write further files
 * there. The folder is deleted afterwards, however that ends.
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
