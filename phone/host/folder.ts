import { lstatSync, mkdirSync, realpathSync } from 'node:fs';
import { basename, dirname, join, resolve, sep } from 'node:path';
import { fail } from './fail.ts';

const wanted = resolve(process.env.PHONE_DIR ?? '.phone');
mkdirSync(wanted, { recursive: true });

/** Everything this phone keeps lies below this folder, laid out like a phone's storage. */
export const phoneDir = realpathSync.native(wanted);

/** What only the phone itself reads and writes: stored values, permissions, indexes. */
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

/** Whether one of the folders that a phone always has lies there. */
export const holdsOwnFolder = (path: string): boolean =>
  ownFolders.some((folder) => isBelow(folder, path));

const isReachable = (path: string) => isBelow(path, phoneDir) && !isBelow(path, systemDir);

/** The real place of a path that came from the page; an error when links or dots lead out of the phone. */
export async function confine(path: string): Promise<string> {
  if (typeof path !== 'string' || path.includes('\0')) throw fail('EINVAL', 'Not a path');
  const place = real(resolve(phoneDir, path));
  if (!isReachable(place)) throw fail('EACCES', `Outside of the phone: ${path}`);
  return place;
}

/** The same for a path that is written as a file: its drafts lie beside it, so it cannot be the root. */
export async function confineFile(path: string): Promise<string> {
  const place = await confine(path);
  if (place === phoneDir) throw fail('EISDIR', `The whole storage is no file: ${path}`);
  return place;
}

/**
 * Follows links as far as the path exists; what does not exist yet is taken as written. Answered at once: the
 * system knows it from memory, and a queue for it would cost every operation more than the look itself.
 */
function real(path: string): string {
  try {
    return realpathSync.native(path);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT' || path === dirname(path)) throw error;
    // A link to nothing would be followed by whoever creates the file.
    if (lstatSync(path, { throwIfNoEntry: false })) {
      throw fail('EACCES', `A link to nowhere: ${path}`);
    }
    return join(real(dirname(path)), basename(path));
  }
}
