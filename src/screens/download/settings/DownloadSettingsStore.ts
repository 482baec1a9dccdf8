/*
 * Keeps the download settings as observable fields and stores them whenever one changes. The
 * constructor fixes the order: it loads stored values over the defaults, then starts the autoruns
 * that write them back, and finally settles the thread count, which the VIP preferences also hold.
 * Setters only change fields; the autoruns pass the changes on to storage and to the name rule of
 * the quick float. DownloadStore reads the thread count and the record limit from here and reacts
 * to both.
 */
import { autorun, makeAutoObservable } from 'mobx';
import {
  clampDownloadThreadsForVip,
  getVipSwitchPreferences,
  mergeVipSwitchPreferences,
  migrateLegacyDownloadThreadsVipPreferences,
} from '@/services/features';
import { single } from '@/services/single';
import { getStorage, setStorage, syncQuickFloatNameRule } from '@/services/storage';

export type NameRule = 'original' | 'md5' | 'time';
export type DownloadNetwork = 'wifi' | 'all';

export interface DownloadSettings {
  /** Maximum number of simultaneous downloads; 0 means unlimited. */
  threads: number;
  autoMd5: boolean;
  nameRule: NameRule;
  network: DownloadNetwork;
  /** Maximum number of completed records in the list. */
  maxCompletedFailedRecordCount: number;
  showDownloadFlyAnim: boolean;
}

export const DOWNLOAD_RECORD_RETENTION_PRESETS = [20, 50, 100, 200, 300];
export const DOWNLOAD_RECORD_RETENTION_DEFAULT = 50;
export const downloadRecordRetentionLabel = (count: number): string => `${count} 条`;

/**
 * Adds the key to the storage module's own type, so that reading and writing it is type-checked.
 * The value is partial because fields may be missing from what was stored.
 */
declare module '@/services/storage/keys' {
  interface StoredValues {
    'download-settings': Partial<DownloadSettings>;
  }
}

const STORAGE_KEY = 'download-settings';

export class DownloadSettingsStore implements DownloadSettings {
  static readonly shared = single(() => new DownloadSettingsStore());

  readonly nameRuleOptions: Record<NameRule, { label: string; example: string }> = {
    original: { label: '按原始名称命名', example: '神级小狗在线卖萌.mp4' },
    md5: { label: '按MD5命名', example: '07e29179f73ab9c1a8bec6ac04.mp4' },
    time: { label: '按时间命名', example: '2025-10-10 10:23.mp4' },
  };
  readonly networkOptions: Record<DownloadNetwork, { label: string; description: string }> = {
    wifi: { label: '仅 WIFI 网络下载', description: '使用流量时，将不会自动开启下载' },
    all: { label: '允许使用流量下载', description: '使用流量时，将自动开启下载，不再询问' },
  };

  threads = 1;
  autoMd5 = false;
  nameRule: NameRule = 'original';
  network: DownloadNetwork = 'wifi';
  maxCompletedFailedRecordCount = DOWNLOAD_RECORD_RETENTION_DEFAULT;
  showDownloadFlyAnim = true;

  constructor() {
    makeAutoObservable(this, { nameRuleOptions: false, networkOptions: false }, { autoBind: true });
    migrateLegacyDownloadThreadsVipPreferences();
    this.load(getStorage(STORAGE_KEY) ?? {});
    // An autorun runs once immediately, so it must come after `load`; before it, the defaults
    // would overwrite the stored settings.
    autorun(() => setStorage(STORAGE_KEY, this.stored));
    autorun(() => syncQuickFloatNameRule(this.nameRule));
    // The choice in the VIP preferences takes precedence over the count just loaded, which is only
    // used if there is none.
    const { download_threads: chosen = this.threads } = getVipSwitchPreferences();
    this.reconcileThreads(chosen);
  }

  setThreads(threads: number): void {
    this.threads = threads;
    // Stored there too, because the constructor prefers that value. Otherwise the previous choice
    // would return at the next start.
    mergeVipSwitchPreferences({ download_threads: threads });
  }

  setAutoMd5(isOn: boolean): void {
    this.autoMd5 = isOn;
  }

  setNameRule(rule: NameRule): void {
    this.nameRule = rule;
  }

  setNetwork(network: DownloadNetwork): void {
    this.network = network;
  }

  setShowDownloadFlyAnim(isOn: boolean): void {
    this.showDownloadFlyAnim = isOn;
  }

  setMaxCompletedFailedRecordCount(count: number): void {
    // Only presets are accepted: 100 stays 100, but 75 becomes 50. DownloadStore reacts to a
    // changed limit at once and drops the oldest completed records beyond it.
    const isPreset = DOWNLOAD_RECORD_RETENTION_PRESETS.includes(count);
    this.maxCompletedFailedRecordCount = isPreset ? count : DOWNLOAD_RECORD_RETENTION_DEFAULT;
  }

  /** Settings stored by earlier versions are incomplete. */
  private load(stored: Partial<DownloadSettings>): void {
    // `??` and not `||`, as 0 threads means unlimited and `false` is a real choice; both must
    // survive loading.
    this.threads = stored.threads ?? this.threads;
    this.autoMd5 = stored.autoMd5 ?? this.autoMd5;
    this.nameRule = stored.nameRule ?? this.nameRule;
    this.network = stored.network ?? this.network;
    this.showDownloadFlyAnim = stored.showDownloadFlyAnim ?? this.showDownloadFlyAnim;
    // Goes through the setter, so that a stored count that is not a preset is replaced as well.
    this.setMaxCompletedFailedRecordCount(
      stored.maxCompletedFailedRecordCount ?? this.maxCompletedFailedRecordCount,
    );
  }

  private reconcileThreads(chosen: number): void {
    this.threads = clampDownloadThreadsForVip(chosen);
  }

  /**
   * Reads every setting, which makes the autorun in the constructor depend on all of them. A new
   * setting has to be added here and in `load`, or it is lost at the next start.
   */
  private get stored(): DownloadSettings {
    const { threads, autoMd5, nameRule, network } = this;
    const { maxCompletedFailedRecordCount, showDownloadFlyAnim } = this;
    return {
      threads,
      autoMd5,
      nameRule,
      network,
      maxCompletedFailedRecordCount,
      showDownloadFlyAnim,
    };
  }
}
