import type { FileSystem, FileSystemConstants, FileSystemEvents } from './contracts/FileSystem';
import { module } from './module';

/** Every phone has files. */
export const fileSystem = module<FileSystem, FileSystemEvents, FileSystemConstants>('FileSystem')!;
