import { mkdirSync, realpathSync } from 'node:fs';
import { realpath } from 'node:fs/promises';
import { basename, dirname, join, resolve, sep } from 'node:path';
import { fail } from './fail.ts';

const wanted = resolve(process.env.PHONE_DIR ?? '.phone');
mkdirSync(wanted, { recursive: true });

/** Everything this phone keeps lies below this folder, laid out like a phone's storage. */
export const phoneDir = realpathSync(wanted);

export const folders = {
  cacheDir: join(phoneDir, 'cache'),
  documentDir: join(phoneDir, 'files'),
  externalCacheDir: join(phoneDir, 'Android/data/com.tamble.app/cache'),
  externalStorageDir: phoneDir,
};

for (const folder of [
  ...Object.values(folders),
  ...['DCIM/Camera', 'Download', 'Documents', 'Movies', 'Music', 'Pictures'].map((name) =>
    join(phoneDir, name),
  ),
]) {
  mkdirSync(folder, { recursive: true });
}

const isInside = (path: string) => path === phoneDir || path.startsWith(phoneDir + sep);

/** The real place of a path that came from the page; an error when links or dots lead out of the phone. */
export async function confine(path: string): Promise<string> {
  if (typeof path !== 'string' || path.includes('\0')) throw fail('EINVAL', 'Not a path');
  const place = await real(resolve(phoneDir, path));
  if (!isInside(place)) throw fail('EACCES', `Outside of the phone: ${path}`);
  return place;
}

/** Follows links as far as the path exists; what does not exist yet is taken as written. */
async function real(path: string): Promise<string> {
  try {
    return await realpath(path);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT' || path === dirname(path)) throw error;
    return join(await real(dirname(path)), basename(path));
  }
}
