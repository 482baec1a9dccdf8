/*
 * Keeps the three switches for automatic conversion in one shared observable object and mirrors
 * them to storage. On creation, stored values replace the defaults; from then on, an autorun
 * writes the whole record whenever a switch changes, so the setters need not save anything
 * themselves.
 */
import { autorun, makeAutoObservable } from 'mobx';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';

export interface TranscodingSettings {
  autoWebmToMp4: boolean;
  /** Converts WebP images to JPG. */
  autoWebpToJpg: boolean;
  /** Merges the separate sound into silent videos. */
  autoMergeYoutube: boolean;
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'transcoding-settings': Partial<TranscodingSettings>;
  }
}

const STORAGE_KEY = 'transcoding-settings';

export class TranscodingSettingsStore implements TranscodingSettings {
  static readonly shared = single(() => new TranscodingSettingsStore());

  autoWebmToMp4 = true;
  autoWebpToJpg = true;
  autoMergeYoutube = true;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    const stored = getStorage(STORAGE_KEY);
    // Has to come before the autorun, which runs at once and would overwrite the stored record
    // with the defaults.
    if (stored) this.init(stored);
    autorun(() => {
      const { autoWebmToMp4, autoWebpToJpg, autoMergeYoutube } = this;
      setStorage(STORAGE_KEY, { autoWebmToMp4, autoWebpToJpg, autoMergeYoutube });
    });
  }

  init(values: Partial<TranscodingSettings>): void {
    // `??` keeps a stored false and replaces missing values: `{ autoWebpToJpg: false }` gives
    // true, false, true. A missing field is reset to true, even if it was off before.
    this.autoWebmToMp4 = values.autoWebmToMp4 ?? true;
    this.autoWebpToJpg = values.autoWebpToJpg ?? true;
    this.autoMergeYoutube = values.autoMergeYoutube ?? true;
  }

  setAutoWebmToMp4(isOn: boolean): void {
    this.autoWebmToMp4 = isOn;
  }

  setAutoWebpToJpg(isOn: boolean): void {
    this.autoWebpToJpg = isOn;
  }

  setAutoMergeYoutube(isOn: boolean): void {
    this.autoMergeYoutube = isOn;
  }
}
