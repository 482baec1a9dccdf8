/*
 * Serves the photo album from the phone folder's media files: it pages through them, groups them
 * into albums, saves new files and lets the user pick some. Paging carries state between calls,
 * because the first page stores a file list that later pages filter again and enter through a
 * cursor. Saving checks the content before it copies, so a file that cannot be read as a picture
 * or movie never reaches the album.
 */
import { basename, dirname, join } from 'node:path';
import type {
  AlbumAsset,
  AssetQuery,
  AssetType,
  PhotoAlbum,
} from '../../src/platform/contracts/PhotoAlbum.ts';
import { limitConcurrency } from '../../src/platform/limitConcurrency.web.ts';
import { contentUri, locate } from '../host/addresses.ts';
import { describe, kindOf } from '../host/album/describe.ts';
import { descriptionOf, keepOnly } from '../host/album/descriptions.ts';
import { type AlbumFile, albumFiles, newestFirst } from '../host/album/files.ts';
import { isWholeMovie } from '../host/album/wholeMovie.ts';
import { ask } from '../host/dialogs.ts';
import { fail } from '../host/fail.ts';
import { phoneDir } from '../host/folder.ts';
import { copyUnderFreeName, safeName } from '../host/freeName.ts';
import { implement } from '../host/modules.ts';

const kinds = { Photos: 'photo', Videos: 'video' } as const;
const isOfType = (type: AssetType) => (file: AlbumFile) =>
  type === 'All' || file.kind === kinds[type];
const albumOf = ({ path }: AlbumFile) => basename(dirname(path));

/**
 * Visible assets get their own limiter, so prefetching for the next page cannot take up their
 * eight slots.
 */
const runNow = limitConcurrency(8);
const prefetch = limitConcurrency(2);

async function assetOf(file: AlbumFile): Promise<AlbumAsset> {
  const { width, height, duration } = await descriptionOf(file);
  return {
    uri: contentUri('media', file.path),
    filename: basename(file.path),
    width,
    height,
    playableDuration: duration,
    mediaType: file.kind,
    creationTime: file.modified,
    modificationTime: file.modified,
  };
}

/** A cursor refers to a position in the sort order, so new files at the front do not affect it. */
const cursorOf = ({ modified, path }: AlbumFile) => JSON.stringify([modified, path]);
function isAfter(cursor: string) {
  const [modified, path] = JSON.parse(cursor) as [number, string];
  // A negative result means the cursor's file sorts before this one. The comparison needs only the
  // time and path, so paging continues even if the cursor's file has been deleted.
  return (file: AlbumFile) => newestFirst({ modified, path }, file) < 0;
}

/**
 * The file list of the first page, reused for the following ones, because listing thousands of
 * files is slow.
 */
let listed: AlbumFile[] = [];

async function assets({ assetType, first, after, album }: AssetQuery) {
  // A request without a cursor starts over with a fresh list. One with a cursor also lists again
  // if nothing is stored, for example after a restart.
  if (!after || !listed.length) {
    listed = await albumFiles();
    keepOnly(listed);
  }
  const wanted = listed
    .filter(isOfType(assetType))
    .filter((file) => !album || albumOf(file) === album)
    .filter(after ? isAfter(after) : () => true);
  const page = wanted.slice(0, first);
  // With first = 20 and 50 wanted files, the page holds files 0 to 19, this is true, and files 20
  // to 39 are prefetched below.
  const hasNextPage = wanted.length > first;
  const found = await Promise.all(page.map((file) => runNow(() => assetOf(file))));
  const answer = { assets: found, hasNextPage };
  // Prefetch the descriptions of the next page.
  for (const file of wanted.slice(first, 2 * first)) void prefetch(() => descriptionOf(file));
  // An empty page has no last file to build a cursor from, so endCursor is left out.
  return page.length ? { ...answer, endCursor: cursorOf(page.at(-1)!) } : answer;
}

/**
 * A complete movie passes at once. Photos, and videos whose check fails or throws, must yield a
 * description instead.
 */
const isReadable = async (path: string): Promise<boolean> =>
  (kindOf(path) === 'video' && (await isWholeMovie(path).catch(() => false))) ||
  !!(await describe(path));

/** Folder of an album: the camera's folder, or one in Pictures or Movies. */
function folderOf(album: string, kind: 'photo' | 'video'): string {
  // Camera wins over the kind, so photos and videos share this folder. An empty album name means
  // Pictures or Movies itself.
  if (album === 'Camera') return join(phoneDir, 'DCIM/Camera');
  return join(phoneDir, kind === 'photo' ? 'Pictures' : 'Movies', album ? safeName(album) : '');
}

export default implement<PhotoAlbum>({
  assets,
  async albums(assetType) {
    const groups = new Map<string, AlbumFile[]>();
    for (const file of (await albumFiles()).filter(isOfType(assetType))) {
      const title = albumOf(file);
      // push returns the new length, which is at least 1, so the right side runs only for a title
      // not seen before. Each group therefore has a first file for its cover.
      if (!groups.get(title)?.push(file)) groups.set(title, [file]);
    }
    return [...groups].map(([title, files]) => ({
      title,
      count: files.length,
      cover: contentUri('media', files[0]!.path),
    }));
  },
  async save(file, { album, type }) {
    const source = await locate(file);
    const kind = kindOf(source);
    // Reject error pages and broken files instead of reporting them as saved.
    if (!kind || (type && type !== kind) || !(await isReadable(source))) {
      throw fail('E_UNABLE_TO_SAVE', 'InvalidResource');
    }
    return contentUri(
      'media',
      await copyUnderFreeName(source, folderOf(album, kind), basename(source)),
    );
  },
  async pick(options) {
    const picked = await ask('media', options);
    return picked === 'closed' ? [] : picked;
  },
});
