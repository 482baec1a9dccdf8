import { lstatSync, mkdirSync, realpathSync } from 'node:fs';
import { basename, dirname, join, resolve, sep } from 'node:path';
import { fail } from './fail.ts';

const wanted = resolve(process.env.PHONE_DIR ?? '.phone');
mkdirSync(wanted, { recursive: true });

/** Root of the local phone's storage, laid out like that of a real phone. */
export const phoneDir = realpathSync.native(wanted);

/**
 * Private data of the phone's system: stored values, permissions, indexes. The app cannot reach it.
 */
export const systemDir = join(phoneDir, '.system');

export const folders = {
  cacheDir: join(phoneDir, 'cache'),
  tempDir: join(phoneDir, 'tmp'),
  documentDir: join(phoneDir, 'files'),
  externalCacheDir: join(phoneDir, 'Android/data/com.tamble.app/cache'),
  externalStorageDir: phoneDir,
};

const ownFolders = [
  ...Object.values(folders),
  ...['DCIM/Camera', 'Download', 'Documents', 'Movies', 'Music', 'Pictures'].map((name) =>
    join(phoneDir, name),
  ),
];
export const makeOwnFolders = (): void => {
  for (const folder of [...ownFolders, systemDir]) mkdirSync(folder, { recursive: true });
};
makeOwnFolders();

export const isBelow = (path: string, folder: string): boolean =>
  path === folder || path.startsWith(folder + sep);

/** Whether a path contains one of the folders that every phone has. */
export const holdsOwnFolder = (path: string): boolean =>
  ownFolders.some((folder) => isBelow(folder, path));

const isReachable = (path: string) => isBelow(path, phoneDir) && !isBelow(path, systemDir);

/**
 * Resolves a path from the page to its real path; throws if links or ".." lead out of the phone's
 * storage.
 */
export async function resolvePhonePath(path: string): Promise<string> {
  if (typeof path !== 'string' || path.includes('\0')) throw fail('EINVAL', 'Not a path');
  const place = real(resolve(phoneDir, path));
  if (!isReachable(place)) throw fail('EACCES', `Outside of the phone: ${path}`);
  return place;
}

/**
 * Like `resolvePhonePath`, for a file to be written. Its draft lies beside it, so it cannot be the
 * root.
 */
export async function resolvePhoneFile(path: string): Promise<string> {
  const place = await resolvePhonePath(path);
  if (place === phoneDir) throw fail('EISDIR', `The whole storage is no file: ${path}`);
  return place;
}

/**
 * Resolves symbolic links as far as the path exists. Synchronous, because an async call would cost
 * more than the look-up itself.
 */
function real(path: string): string {
  try {
    return realpathSync.native(path);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT' || path === dirname(path)) throw error;
    // Writing to a dangling link would create the file that it points to.
    if (lstatSync(path, { throwIfNoEntry: false })) {
      throw fail('EACCES', `A link to nowhere: ${path}`);
    }
    return join(real(dirname(path)), basename(path));
  }
}
