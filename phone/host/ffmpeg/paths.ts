import { mkdir, readdir } from 'node:fs/promises';
import { dirname, isAbsolute, join, relative, resolve } from 'node:path';
import { fail } from '../fail.ts';
import { folders, isBelow, phoneDir, resolvePhoneFile } from '../folder.ts';

/**
 * Base of relative file names: in the cache, so that it is cleared with it, but apart from the
 * app's files.
 */
const workDir = join(folders.cacheDir, 'ffmpeg');

/**
 * Parts of FFmpeg truncate names at 1,024 bytes, and would then open another file than the one
 * checked.
 */
const longestPath = 1000;

/** Resolves a file name in a command to the checked, real path; relative names start at `base`. */
export async function fileOf(name: string, base?: string): Promise<string> {
  const path = name.replace(/^file:(\/\/(?=\/))?/, '');
  if (path === '-' || (!isAbsolute(path) && /^[^/]*:/.test(path))) {
    throw fail('EACCES', `Not a file of the phone: ${name}`);
  }
  const file = await resolvePhoneFile(resolve(base ?? workDir, path));
  if (Buffer.byteLength(file) > longestPath) throw fail('ENAMETOOLONG', `Too long: ${name}`);
  if (base || isAbsolute(path)) return file;
  if (!isBelow(dirname(file), workDir)) {
    throw fail('EACCES', `Outside of the working folder: ${name}`);
  }
  await mkdir(workDir, { recursive: true });
  return file;
}

/** "%04d" is a counter; "%*", "%?", "%[…%]" and "%{…%}" are wildcards, which match ".." too. */
const pattern = /%(\d*d|[*?[\]{}])/;

/** Like `fileOf`, for media: their names may be patterns for a sequence of pictures. */
export async function mediaFileOf(name: string, base?: string): Promise<string> {
  const file = await fileOf(name, base);
  if (!pattern.test(relative(phoneDir, file))) return file;
  const folder = dirname(file);
  if (relative(phoneDir, folder).includes('%')) {
    throw fail('EACCES', `A pattern in the name of a folder: ${name}`);
  }
  const entries = await readdir(folder, { withFileTypes: true });
  const link = entries.find((entry) => entry.isSymbolicLink());
  if (link) throw fail('EACCES', `A link among the files: ${link.name}`);
  return file;
}
