import { Image, type ImageSourcePropType } from 'react-native';
import { IMG_LAUNCH_DEFAULT } from '@/theme/pictures';
import { quietly } from '../quietly';
import { single } from '../single';
import { storage } from '../storage';

const STORAGE_KEY = 'launch_images';

const stored = (): string[] => {
  try {
    const list = JSON.parse(storage.getString(STORAGE_KEY) ?? '[]');
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
};

const sorted = (list: string[]): string => JSON.stringify([...list].sort());

/** The pictures of the welcome screen, one of them at random. */
export class LaunchImageStore {
  static readonly shared = single(() => new LaunchImageStore());

  private urls = stored();

  getCachedUrls = (): string[] => this.urls;

  getImageSource(): ImageSourcePropType {
    const uri = this.urls[Math.floor(Math.random() * this.urls.length)];
    return uri ? { uri } : IMG_LAUNCH_DEFAULT;
  }

  applySnapshotUrls(urls: unknown): void {
    this.urls = Array.isArray(urls) ? urls : [];
    if (this.urls.length) storage.set(STORAGE_KEY, JSON.stringify(this.urls));
    else storage.delete(STORAGE_KEY);
  }

  /** Takes the server's list, and its pictures into the cache for the next start. */
  updateImages(urls: unknown): void {
    if (!Array.isArray(urls) || sorted(urls) === sorted(this.urls)) return;
    for (const url of urls) quietly(Image.prefetch(url));
    storage.set(STORAGE_KEY, JSON.stringify(urls));
    this.urls = urls;
  }
}
