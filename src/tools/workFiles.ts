import type { FileSystem, FileSystemConstants } from '@/platform/contracts/FileSystem';
import { module } from '@/platform/module';

// Every phone has files.
const fileSystem = module<FileSystem, object, FileSystemConstants>('FileSystem')!;

/** A new name in the cache, e.g. "…/cropped_video_1700000000000.mp4". Without an extension it is a folder's. */
export const workPath = (prefix: string, extension = ''): string =>
  `${fileSystem.constants.cacheDir}/${prefix}_${Date.now()}${extension}`;
