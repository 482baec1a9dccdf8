import { makeAutoObservable } from 'mobx';
import { single } from '../single';
import { getStorage, setStorage } from '../storage';
import { fetchMainConfig, type MainConfig, type OssInfo } from './api';
import { LaunchImageStore } from './LaunchImageStore';

type MainConfigSnapshot = Partial<MainConfig>;

declare module '@/services/storage/keys' {
  interface StoredValues {
    'main-config-snapshot': MainConfigSnapshot;
  }
}

const STORAGE_KEY = 'main-config-snapshot';

const isValidOssForCache = (oss?: Partial<OssInfo> | null): boolean =>
  [oss?.aliyun?.bucket, oss?.tencent?.bucket].every((b) => typeof b === 'string' && b !== '') &&
  typeof oss?.cdn_domain === 'string';

/**
 * Upload targets, and whether the app is under store review. The last response is stored for the
 * next start.
 */
export class MainConfigStore {
  static readonly shared = single(() => new MainConfigStore());

  /** An app store is reviewing the app: some features then ask or show more, others are hidden. */
  isReviewing = false;
  ossConfig: OssInfo | null = null;
  private hasSnapshot = false;
  private running: Promise<void> | undefined;

  constructor() {
    makeAutoObservable<MainConfigStore, 'hasSnapshot' | 'running'>(
      this,
      { hasSnapshot: false, running: false },
      { autoBind: true },
    );
    this.hydrateFromStorage();
  }

  /** Always false: this is the Android app. */
  get isIOSReviewing(): boolean {
    return false;
  }

  hasPersistedMainConfig(): boolean {
    return this.hasSnapshot;
  }

  /** Never rejects: a failure keeps the known values. Concurrent calls share one request. */
  getConfig(): Promise<void> {
    this.running ??= fetchMainConfig()
      .then((answer) => answer && this.take(answer))
      .catch(() => {})
      .finally(() => {
        this.running = undefined;
      });
    return this.running;
  }

  private hydrateFromStorage(): void {
    const snapshot = getStorage(STORAGE_KEY);
    if (typeof snapshot?.is_reviewing !== 'boolean' || !isValidOssForCache(snapshot.oss_info)) {
      return;
    }
    this.isReviewing = snapshot.is_reviewing;
    this.ossConfig = snapshot.oss_info!;
    if (Array.isArray(snapshot.launch_images)) {
      LaunchImageStore.shared().applySnapshotUrls(snapshot.launch_images);
    }
    this.hasSnapshot = true;
  }

  private take(answer: Partial<MainConfig>): void {
    this.isReviewing = answer.is_reviewing ?? false;
    this.ossConfig = answer.oss_info ?? null;
    this.persistSnapshot(answer);
    LaunchImageStore.shared().updateImages(answer.launch_images);
  }

  private persistSnapshot({ is_reviewing, oss_info, launch_images }: MainConfigSnapshot): void {
    const images = Array.isArray(launch_images) ? launch_images : [];
    setStorage(STORAGE_KEY, { is_reviewing, oss_info, launch_images: images });
    this.hasSnapshot = true;
  }
}
