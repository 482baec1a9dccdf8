/*
 * Makes a copy of a saved file whose MD5 differs, names it after that MD5 and publishes it by the
 * same route as the original. A missing file rejects; a HEIC file, or a failure once the first
 * hash is known, gives back the original path and hash.
 */
import {
  exists,
  extensionOf,
  getFileName,
  getMD5,
  modifyMD5,
  moveFile,
  saveLocalAudioFileToUserVisibleDirectory,
  saveToAlbum,
  unlink,
} from '@/media';
import type { MediaKind, SaveTo } from '../model/DownloadTaskOptions';
import { isHeic } from '../plugins/modifyMD5Plugin';

export interface SavedFile {
  filePath?: string;
  saveType: MediaKind;
  saveTo: SaveTo;
}

export interface ChangedFile {
  path: string;
  md5: string;
}

/**
 * Copies a saved file with a new MD5, and saves the copy in the same place. If that fails, it
 * returns the original file.
 */
export async function changeMD5({ filePath, ...file }: SavedFile): Promise<ChangedFile> {
  if (!filePath || !(await exists(filePath))) throw new Error('file not exist');
  const before = await getMD5(filePath);
  const unchanged = { path: filePath, md5: before };
  if (isHeic(filePath)) return unchanged;

  const ending = extensionOf(filePath);
  // `/a/b.mp4` is first written as `/a/b_md5.mp4`, because the final name needs the hash of the
  // finished copy.
  let path = `${filePath.slice(0, filePath.length - ending.length)}_md5${ending}`;
  try {
    const options = { inputPath: filePath, outputPath: path, md5: before };
    const result = await modifyMD5(options);
    if (!result.success) throw new Error(result.error);
    const { md5 } = result;
    const named = filePath.slice(0, -getFileName(filePath).length) + md5 + ending;
    await moveFile(path, named);
    // From here on the catch block must delete the renamed copy, so `path` follows the move.
    path = named;
    await save(named, file);
    return { path, md5 };
  } catch {
    await unlink(path).catch(() => {});
    return unchanged;
  }
}

async function save(path: string, { saveType, saveTo }: Omit<SavedFile, 'filePath'>) {
  // A copy for 'document' is saved nowhere else: it stays beside the original.
  if (saveType === 'audio') await saveLocalAudioFileToUserVisibleDirectory(path, getFileName(path));
  else if (saveTo !== 'document') await saveToAlbum({ path });
}
