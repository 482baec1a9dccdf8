import { Image } from 'react-native';
import type { Size } from '@/components';
import { fileUri, normalizePath, produce, unlink } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { toBase64 } from '@/services/codec/base64';
import { quietly } from '@/services/quietly';

/** The files that one piece of work writes into the cache. */
export class WorkFiles {
  private readonly paths: string[] = [];

  path(prefix: string, extension: string): string {
    const path = `${fileSystem.constants.cacheDir}/${prefix}${Date.now()}.${extension}`;
    this.paths.push(path);
    return path;
  }

  /** A path for any local address; content of other apps is copied. */
  async readable(uri: string): Promise<string> {
    const { path, is_temp } = await normalizePath(uri);
    if (is_temp) this.paths.push(path);
    return path;
  }

  removeAll(): void {
    for (const path of this.paths.splice(0)) quietly(unlink(path));
  }
}

export const readBase64 = async (path: string): Promise<string> =>
  toBase64(await fileSystem.readBytes(path));

/** Pixels as the picture is shown: a probe would not heed a photo's EXIF orientation. */
export const getImageDimensions = (path: string): Promise<Size | undefined> =>
  Image.getSize(fileUri(path)).catch(() => undefined);

/**
 * An upright JPEG that fits into a square of `maxSide` pixels; a smaller picture keeps its size.
 * Gives the picture itself when that cannot be made.
 */
export function compressImage(
  path: string,
  files: WorkFiles,
  { quality, maxSide }: { quality: number; maxSide: number },
): Promise<string> {
  const copy = files.path('compressed_', 'jpg');
  const scale = `scale='min(iw,${maxSide})':'min(ih,${maxSide})':force_original_aspect_ratio=decrease,setsar=1`;
  const quantiser = `${Math.floor(31 - (quality / 100) * 29)}`;
  const command = (output: string) => [
    '-i',
    path,
    '-vf',
    scale,
    '-q:v',
    quantiser,
    '-frames:v',
    '1',
    '-y',
    output,
  ];
  return produce(copy, command).then(
    () => copy,
    () => path,
  );
}
