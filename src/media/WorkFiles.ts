import { fileSystem } from '@/platform/fileSystem';
import { quietly } from '@/services/quietly';
import { unlink } from './files';

let lastStamp = 0;

/** The time in milliseconds, but never twice the same: several clips are copied at once. */
function nextStamp(): number {
  lastStamp = Math.max(Date.now(), lastStamp + 1);
  return lastStamp;
}

/** The files in the cache that belong to one screen, or to one piece of work. */
export class WorkFiles {
  private readonly paths = new Set<string>();

  /** A new name, e.g. "…/cropped_video_1700000000000.mp4". Without an extension it is a folder's. */
  path(prefix: string, extension = '', stamp: string | number = nextStamp()): string {
    return this.add(`${fileSystem.constants.cacheDir}/${prefix}_${stamp}${extension}`);
  }

  /** Takes over a file that got its name elsewhere. */
  add(path: string): string {
    this.paths.add(path);
    return path;
  }

  /** The file is somebody else's from now on. */
  release(path: string): void {
    this.paths.delete(path);
  }

  /** Deletes the file now, if it is one of these. */
  discard(path: string): void {
    if (this.paths.delete(path)) quietly(unlink(path));
  }

  discardAll(): void {
    for (const path of [...this.paths]) this.discard(path);
  }
}
