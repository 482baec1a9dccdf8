import { detectExtension } from './detectExtension';
import { moveFile } from './files';
import { extensionOf, modifyFileExtension } from './names';

const synonyms: Record<string, string> = {
  '.jpeg': '.jpg',
  '.heif': '.heic',
  '.tif': '.tiff',
  '.opus': '.ogg',
  '.mp4': '.m4a',
};

/**
 * Renames a picture or sound whose extension does not match its content: many URLs have none, or
 * still that of the original. Later steps and other apps rely on it.
 */
export async function correctExtension(path: string, type: string): Promise<string> {
  if (type !== 'image' && type !== 'audio') return path;
  const known = extensionOf(path).toLowerCase();
  const detected = await detectExtension(path, type);
  if (!detected || detected === (synonyms[known] ?? known)) return path;
  const renamed = modifyFileExtension(path, detected.slice(1));
  await moveFile(path, renamed);
  return renamed;
}
