import type { PickedMedia } from '@/platform/contracts/PhotoAlbum';
import { fileSystem } from '@/platform/fileSystem';
import { module } from '@/platform/module';
import { checkAndCreateDir, copyAtomically } from '../files';
import { extensionOf, generateUID } from '../names';
import { photoAlbum } from '../phone';

const documents = module('Documents');

export interface MediaAlbumOptions {
  mediaType?: 'photo' | 'video' | 'mixed';
  /** Maximum number of files; 0 for no limit. */
  selectionLimit?: number;
}

/** Opens the system's media picker; returns an empty list if the user cancels. */
export async function pickMediaFormAlbum({
  mediaType = 'photo',
  selectionLimit = 1,
}: MediaAlbumOptions = {}): Promise<PickedMedia[]> {
  const picked = await photoAlbum.pick({ mediaType, selectionLimit });
  if (!picked) throw new Error('No assets selected');
  return picked;
}

export const documentPickerAudioTypes = ['audio/*', 'application/ogg'];

export interface PickedFile {
  /** "file://" URL of a copy that every player and tool can read. */
  uri: string;
  name?: string;
  /** Bytes. */
  size?: number;
}

/** Opens the system's document picker; returns null if the user cancels. */
export async function pickSingleDocument(options?: {
  /** MIME types. */
  type?: string[];
}): Promise<PickedFile | null> {
  if (!documents) throw new Error('无法打开文件选择器');
  const picked = await documents.pick({ types: options?.type });
  if (!picked) return null;
  const { uri, name = '', size } = picked;
  // These copies are only deleted when the user clears the cache.
  const folder = `${fileSystem.constants.cacheDir}/documents`;
  await checkAndCreateDir(folder);
  const extension = extensionOf(name || uri).replace(/[^.a-z\d]/gi, '');
  const copy = `${folder}/${generateUID()}${extension.length > 1 ? extension : ''}`;
  await copyAtomically(uri, copy);
  return { uri: `file://${copy}`, name: name || undefined, size };
}
