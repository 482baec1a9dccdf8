import type { Documents } from '@/platform/contracts/Documents';
import type { PickedMedia } from '@/platform/contracts/PhotoAlbum';
import { fileSystem } from '@/platform/fileSystem';
import { module } from '@/platform/module';
import { checkAndCreateDir, copyAtomically } from '../files';
import { extensionOf, generateUID } from '../names';
import { photoAlbum } from '../phone';

const documents = module<Documents>('Documents');

export interface MediaAlbumOptions {
  mediaType?: 'photo' | 'video' | 'mixed';
  /** 0 for any number. */
  selectionLimit?: number;
}

/** The system's own picker; an empty list when the user closed it. */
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
  /** A "file://" address of a copy that every player and tool can read. */
  uri: string;
  name?: string;
  /** Bytes. */
  size?: number;
}

/** Null when the user closed the picker. */
export async function pickSingleDocument(options?: {
  /** MIME types. */
  type?: string[];
}): Promise<PickedFile | null> {
  if (!documents) throw new Error('无法打开文件选择器');
  const picked = await documents.pick({ types: options?.type });
  if (!picked) return null;
  const { uri, name = '', size } = picked;
  // Nobody deletes these copies, so they lie where the cache is emptied as a whole.
  const folder = `${fileSystem.constants.cacheDir}/documents`;
  await checkAndCreateDir(folder);
  const extension = extensionOf(name || uri).replace(/[^.a-z\d]/gi, '');
  const copy = `${folder}/${generateUID()}${extension.length > 1 ? extension : ''}`;
  await copyAtomically(uri, copy);
  return { uri: `file://${copy}`, name: name || undefined, size };
}
