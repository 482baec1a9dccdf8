/*
 * Implements the app's file operations within the phone's folder. Addresses from the app first
 * pass through a resolver, which rejects places outside. Reading uses `locate`, which also takes
 * file and content URLs. Writing a whole file or copying one fills a draft beside the target
 * through `writeAtomically`, so readers see either the old or the new content, while appending
 * changes the file in place. The download operations come from `downloadJobs`, and the app
 * receives the folders as constants.
 */
import { createReadStream } from 'node:fs';
import {
  appendFile,
  lstat,
  mkdir,
  readdir,
  readFile,
  rename,
  rm,
  stat,
  statfs,
  writeFile,
} from 'node:fs/promises';
import { basename, dirname, join, resolve } from 'node:path';
import { buffer } from 'node:stream/consumers';
import type {
  FileStat,
  FileSystem,
  FileSystemConstants,
} from '../../src/platform/contracts/FileSystem.ts';
import { locate } from '../host/addresses.ts';
import { downloadJobs } from '../host/download/downloadJobs.ts';
import { responseError } from '../host/download/errors.ts';
import { request } from '../host/download/request.ts';
import { duplicate, separate } from '../host/duplicate.ts';
import { exists } from '../host/exists.ts';
import { fail } from '../host/fail.ts';
import {
  folders,
  holdsOwnFolder,
  makeOwnFolders,
  phoneDir,
  resolvePhoneFile,
  resolvePhonePath,
  systemDir,
} from '../host/folder.ts';
import { md5Of } from '../host/md5Of.ts';
import { implement } from '../host/modules.ts';
import { writeAtomically } from '../host/writeAtomically.ts';

/** Pictures bundled with the app, by the name that the app uses. */
const packed: Record<string, string> = {
  'default_audio_poster.png': 'assets/images/poster/default_audio_poster@3x.png',
};

/**
 * The most bytes that `readRemoteStart` returns.
 */
const LONGEST_START = 256_000;

/**
 * Follows links, as `stat` does: a link keeps its own name but gets the size and date of its
 * target. The date is rounded because `mtimeMs` can have a fraction.
 */
async function describe(path: string): Promise<FileStat> {
  const found = await stat(path);
  return {
    path,
    name: basename(path),
    size: found.size,
    isDirectory: found.isDirectory(),
    modified: Math.round(found.mtimeMs),
  };
}

/**
 * Checks the target only. The source must be resolved already, or be a bundled picture as in
 * `copyAsset`.
 */
const copy = async (from: string, to: string) =>
  writeAtomically(await resolvePhoneFile(to), (beside) => duplicate(from, beside));

export default implement<FileSystem, FileSystemConstants>(
  {
    // An address that cannot be resolved counts as a missing file, not as an error.
    exists: (path) => locate(path).then(exists, () => false),
    stat: async (path) => describe(await locate(path)),
    // Leaves out the system folder. A link without a target is dropped too, because `stat` fails
    // on it.
    async list(folder) {
      const path = await resolvePhonePath(folder);
      const entries = await readdir(path, { withFileTypes: true });
      const found = await Promise.all(
        entries
          .filter(({ name }) => join(path, name) !== systemDir)
          .map(async (entry) => {
            // The file may have been deleted since `readdir`.
            const known = await describe(join(path, entry.name)).catch(() => null);
            // Links do not count as folders: a recursive search would never end in a link to a
            // parent folder.
            return known && { ...known, isDirectory: entry.isDirectory() };
          }),
      );
      return found.filter((entry) => entry !== null);
    },
    readText: async (path) => readFile(await locate(path), 'utf8'),
    readBytes: async (path) => readFile(await locate(path)),
    // `end` is inclusive, so a length of 100 reads bytes 0 to 99.
    readHead: async (path, length) =>
      buffer(createReadStream(await locate(path), { end: length - 1 })),
    // With 1000 bytes and a length of 100, reading starts at 900. A file shorter than the length
    // is returned whole.
    async readTail(path, length) {
      const file = await locate(path);
      const { size } = await stat(file);
      return buffer(createReadStream(file, { start: Math.max(0, size - length) }));
    },
    // Start 100 and length 50 read bytes 100 to 149. A part that reaches past the end of the file
    // comes back shorter.
    readPart: async (path, start, length) =>
      buffer(createReadStream(await locate(path), { start, end: start + length - 1 })),
    writeText: async (path, text) =>
      writeAtomically(await resolvePhoneFile(path), (beside) => writeFile(beside, text)),
    writeBytes: async (path, bytes) =>
      writeAtomically(await resolvePhoneFile(path), (beside) => writeFile(beside, bytes)),
    async appendText(path, text) {
      const file = await resolvePhonePath(path);
      await separate(file);
      await appendFile(file, text);
    },
    copy: async (from, to) => copy(await locate(from), to),
    // Replaces a file that exists at the target. The phone's own folders must stay where they are,
    // because other code relies on their paths.
    async move(from, to) {
      const [source, target] = [await resolvePhonePath(from), await resolvePhonePath(to)];
      if (holdsOwnFolder(source)) throw fail('EPERM', `A folder of the phone itself: ${from}`);
      await rename(source, target);
    },
    async remove(path) {
      // The entry is examined without following it. For a link, only the parent folder is resolved
      // and the name is added again, since resolving the whole path would lead to the target. A
      // missing entry counts as no link.
      const entry = resolve(phoneDir, path);
      const isLink = (await lstat(entry).catch(() => null))?.isSymbolicLink();
      // Delete only the link itself, as its target may belong to the user.
      const place = isLink
        ? join(await resolvePhonePath(dirname(entry)), basename(entry))
        : await resolvePhonePath(path);
      if (place === phoneDir) throw fail('EPERM', 'The whole storage cannot be removed');
      // `force` lets the removal of a missing entry succeed.
      await rm(place, { recursive: true, force: true });
      // Clearing the cache folder, for example, leaves an empty one instead of none.
      if (holdsOwnFolder(place)) makeOwnFolders();
    },
    makeFolder: async (path) =>
      void (await mkdir(await resolvePhonePath(path), { recursive: true })),
    md5: async (path) => md5Of(await locate(path)),
    async copyAsset(name, to) {
      // `hasOwn` keeps inherited names such as "toString" from being taken for a picture.
      const asset = Object.hasOwn(packed, name) && packed[name];
      if (!asset) throw fail('ENOENT', `Not packed with the app: ${name}`);
      await copy(asset, to);
    },
    async freeSpace() {
      const { bavail, bsize } = await statfs(phoneDir);
      // Free blocks times their size gives bytes: 1000 blocks of 4096 are 4,096,000.
      return bavail * bsize;
    },
    async remoteSize(url) {
      const answer = await request(url, { method: 'HEAD' });
      // Discards the body, because an unread answer can keep its connection occupied.
      answer.resume();
      const { statusCode = 0, headers } = answer;
      if (statusCode < 200 || statusCode > 299) throw responseError(statusCode);
      // 0 means that the size is unknown: a missing header gives NaN, which becomes 0.
      return Number(headers['content-length']) || 0;
    },
    // Collects bytes until the limit, the end of the answer or the timeout. Running out of time is
    // no error: the caller gets what has arrived so far, possibly nothing.
    async readRemoteStart(url, headers, milliseconds) {
      const signal = AbortSignal.timeout(milliseconds);
      let start = Buffer.alloc(0);
      try {
        const answer = await request(url, { headers, signal });
        // Other successful codes are refused too, such as 206 for a partial answer.
        if (answer.statusCode !== 200) throw responseError(answer.statusCode!);
        for await (const chunk of answer) {
          start = Buffer.concat([start, chunk]);
          // Leaving the loop also destroys the stream, so the rest is not downloaded.
          if (start.length >= LONGEST_START) break;
        }
      } catch (error) {
        if (!signal.aborted) throw error;
      }
      // The last chunk can exceed the limit: 250,000 bytes plus 16,000 are cut to 256,000.
      return start.subarray(0, LONGEST_START);
    },
    ...downloadJobs,
  },
  () => folders,
);
