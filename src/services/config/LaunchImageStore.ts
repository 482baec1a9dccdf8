/*
 * Keeps a list of picture URLs in memory and in storage. The stored list is read when the store is
 * created, so a choice is possible before the server answers. Both methods that change the list
 * update storage and memory together, but `applySnapshotUrls` treats a value that is not an array
 * as an empty list, while `updateImages` ignores it.
 */
import { Image, type ImageSourcePropType } from 'react-native';
import { IMG_LAUNCH_DEFAULT } from '@/theme/pictures';
import { parseJson } from '../json';
import { quietly } from '../quietly';
import { single } from '../single';
import { storage } from '../storage';

const STORAGE_KEY = 'launch_images';

const stored = (): string[] => {
  const list = parseJson(storage.getString(STORAGE_KEY) ?? '');
  return Array.isArray(list) ? list : [];
};

/**
 * Sorts a copy, so that the same URLs in another order count as unchanged and the caller's list
 * keeps its order.
 */
const sorted = (list: string[]): string => JSON.stringify([...list].sort());

/** The welcome screen's pictures, of which it shows a random one. */
export class LaunchImageStore {
  static readonly shared = single(() => new LaunchImageStore());

  private cachedImageUrls = stored();

  getCachedUrls = (): string[] => this.cachedImageUrls;

  getImageSource(): ImageSourcePropType {
    // An empty list gives index 0 and thus undefined, which leads to the default picture.
    const uri = this.cachedImageUrls[Math.floor(Math.random() * this.cachedImageUrls.length)];
    return uri ? { uri } : IMG_LAUNCH_DEFAULT;
  }

  applySnapshotUrls(urls: unknown): void {
    this.cachedImageUrls = Array.isArray(urls) ? urls : [];
    if (this.cachedImageUrls.length) storage.set(STORAGE_KEY, JSON.stringify(this.cachedImageUrls));
    else storage.delete(STORAGE_KEY);
  }

  /** Stores the server's list of URLs and prefetches the pictures for the next start. */
  updateImages(urls: unknown): void {
    if (!Array.isArray(urls) || sorted(urls) === sorted(this.cachedImageUrls)) return;
    for (const url of urls) quietly(Image.prefetch(url));
    storage.set(STORAGE_KEY, JSON.stringify(urls));
    this.cachedImageUrls = urls;
  }
}
