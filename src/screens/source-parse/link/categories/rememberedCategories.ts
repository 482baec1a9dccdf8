/*
 * Stores whether categories are remembered, and the remembered category of each platform. The
 * setting is mirrored in an observable so that views follow it, while the choices are read from
 * the storage at each use.
 */
import { makeAutoObservable } from 'mobx';
import { getStorage, setStorage } from '@/services/storage';

declare module '@/services/storage/keys' {
  interface StoredValues {
    'source-parse-profile-platform-cate': Partial<Record<string, string>>;
    'source-parse-profile-platform-cate-remember': boolean;
  }
}

const storageKeys = {
  choices: 'source-parse-profile-platform-cate',
  isOn: 'source-parse-profile-platform-cate-remember',
} as const;

/** Setting shared by all tabs with categories. */
class SourceParseProfileCateRememberStore {
  /**
   * Read once, when the module loads. Later changes must go through setIsRemember, which keeps the
   * field and the storage equal.
   */
  isRemember = !!getStorage(storageKeys.isOn);

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  setIsRemember(isOn: boolean): void {
    this.isRemember = isOn;
    setStorage(storageKeys.isOn, isOn);
  }
}

export const sourceParseProfileCateRememberStore = new SourceParseProfileCateRememberStore();

/** Remembered category by platform. */
const choices = (): Partial<Record<string, string>> => getStorage(storageKeys.choices) ?? {};

export const rememberedCategory = (platform: string): string | undefined => choices()[platform];

/**
 * Spreading the stored choices first keeps those of other platforms and overwrites only this one.
 */
export const rememberCategory = (platform: string, category: string): void =>
  setStorage(storageKeys.choices, { ...choices(), [platform]: category });
