/*
 * Keeps the category chosen for each platform in storage, and next to it an observable switch that
 * is written to storage whenever it is set. The functions for reading and storing a category do
 * not check the switch.
 */
import { makeAutoObservable } from 'mobx';
import { getStorage, setStorage } from '@/services/storage';

const places = {
  choices: 'source-parse-profile-platform-cate',
  isOn: 'source-parse-profile-platform-cate-remember',
} as const;

/** One switch for every tab that offers categories. */
class SourceParseProfileCateRememberStore {
  isRemember = !!getStorage<boolean>(places.isOn);

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  setIsRemember(isOn: boolean): void {
    this.isRemember = isOn;
    setStorage(places.isOn, isOn);
  }
}

export const sourceParseProfileCateRememberStore = new SourceParseProfileCateRememberStore();

/** Platform → category. */
const choices = (): Partial<Record<string, string>> => getStorage(places.choices) ?? {};

export const rememberedCategory = (platform: string): string | undefined => choices()[platform];

/**
 * Merges into the stored choices, so that those of other platforms remain.
 */
export const rememberCategory = (platform: string, category: string): void =>
  setStorage(places.choices, { ...choices(), [platform]: category });
