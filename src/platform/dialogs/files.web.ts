import type { FileStat } from '../contracts/FileSystem';
import { fileSystem } from '../fileSystem';
import { mimeTypes } from '../mimeTypes';

export const storage = fileSystem?.constants.externalStorageDir ?? '/';

export const nameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

export function typeOf(name: string): string {
  const ending = /\.\w+$/.exec(name)?.[0].toLowerCase() ?? '';
  return mimeTypes[ending]?.replace(/;.*/, '') ?? 'application/octet-stream';
}

/**
 * Whether a file matches MIME types such as "video/*" or "application/pdf". Without types, every
 * file does.
 */
export const fits = (name: string, types?: string[]): boolean =>
  !types?.length ||
  types.some((type) => type === '*/*' || typeOf(name).startsWith(type.replace(/\*$/, '')));

const units = ['B', 'KB', 'MB', 'GB'];
export function sizeText(size: number): string {
  const unit = Math.min(units.length - 1, Math.floor(Math.log2(size || 1) / 10));
  const amount = size / 1024 ** unit;
  return `${amount < 10 && unit ? amount.toFixed(1) : Math.round(amount)} ${units[unit]}`;
}

/** Folders of the storage that a phone's file manager hides, because they belong to apps. */
const hidden = new Set(['cache', 'files', 'Android']);

/** Lists the folders first, then the files, newest first. */
export async function entriesOf(folder: string, types?: string[]): Promise<FileStat[]> {
  const all = (await fileSystem?.list(folder)) ?? [];
  return all
    .filter(({ name, isDirectory }) => {
      if (name.startsWith('.') || (folder === storage && hidden.has(name))) return false;
      return isDirectory || fits(name, types);
    })
    .sort(
      (a, b) =>
        Number(b.isDirectory) - Number(a.isDirectory) ||
        (a.isDirectory ? a.name.localeCompare(b.name) : b.modified - a.modified),
    );
}
