import { Image } from 'react-native';
import type { Size } from '@/components';
import {
  describeInput,
  fileUri,
  fitInto,
  JPEG_COLORS,
  jpegQuantiser,
  normalizePath,
  ON_WHITE,
  produce,
  type WorkFiles,
} from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { toBase64 } from '@/services/codec/base64';

/** Returns a path for any local URI. Content of other apps is copied into `files`. */
export async function resolveReadablePath(uri: string, files: WorkFiles): Promise<string> {
  const { path, is_temp } = await normalizePath(uri);
  return is_temp ? files.add(path) : path;
}

export const readBase64 = async (path: string): Promise<string> =>
  toBase64(await fileSystem.readBytes(path));

/** Returns the displayed size. Unlike FFprobe, this respects a photo's EXIF orientation. */
export const getImageDimensions = (path: string): Promise<Size | undefined> =>
  Image.getSize(fileUri(path)).catch(() => undefined);

/**
 * Filters that place a transparent picture on white: JPEG has no transparency, and would show the
 * colours hidden below it.
 */
export const forJpeg = async (path: string): Promise<string[]> => {
  const { picture } = await describeInput(path);
  return [...(picture?.hasAlpha ? [ON_WHITE] : []), JPEG_COLORS];
};

/**
 * Creates an upright JPEG that fits into a square of `maxSide` pixels, without enlarging it.
 * Returns the original path if that fails.
 */
export async function compressImage(
  path: string,
  files: WorkFiles,
  { quality, maxSide }: { quality: number; maxSide: number },
): Promise<string> {
  const copy = files.path('compressed', '.jpg');
  const scale = fitInto(`min(${maxSide},iw)`, `min(${maxSide},ih)`);
  const filters = [scale, 'setsar=1', ...(await forJpeg(path))];
  const options = ['-vf', filters.join(','), '-q:v', jpegQuantiser(quality), '-frames:v', '1'];
  return produce(copy, (output) => ['-i', path, ...options, '-y', output]).then(
    () => copy,
    () => path,
  );
}
