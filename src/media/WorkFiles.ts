import { fileSystem } from '@/platform/fileSystem';
import { quietly } from '@/services/quietly';
import { unlink } from './files';

let lastStamp = 0;

/** The time in milliseconds, made unique, since several files may be created at once. */
function nextStamp(): number {
  lastStamp = Math.max(Date.now(), lastStamp + 1);
  return lastStamp;
}

/** Temporary files in the cache that belong to one screen or operation. */
export class WorkFiles {
  private readonly paths = new Set<string>();

  /**
   * Creates a path such as "…/cropped_video_1700000000000.mp4"; without an extension, it is meant
   * for a folder.
   */
  path(prefix: string, extension = '', stamp: string | number = nextStamp()): string {
    return this.add(`${fileSystem.constants.cacheDir}/${prefix}_${stamp}${extension}`);
  }

  /** Registers a file whose name was chosen elsewhere. */
  add(path: string): string {
    this.paths.add(path);
    return path;
  }

  /** Unregisters a file, so that it is not deleted here. */
  release(path: string): void {
    this.paths.delete(path);
  }

  /** Deletes a registered file now. */
  discard(path: string): void {
    if (this.paths.delete(path)) quietly(unlink(path));
  }

  discardAll(): void {
    for (const path of [...this.paths]) this.discard(path);
  }
}
