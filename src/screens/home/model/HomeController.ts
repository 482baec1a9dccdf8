/*
 * Keeps the selected tab of Home and the words for its search field. The tab is restored from
 * storage on construction and written back on a change, while the words start with a built-in one
 * until a request brings others.
 */
import { makeAutoObservable } from 'mobx';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { fetchHomeSearchRecommendTools } from './api';

/**
 * Storage holds an index into this list, so reordering it changes which tab a stored number opens.
 */
export const HOME_TABS = ['recommend', 'source', 'anchor', 'imagePrompt', 'textPrompt'] as const;
export type HomeTab = (typeof HOME_TABS)[number];

export class HomeController {
  static readonly shared = single(() => new HomeController());

  tabIndex = 0;
  /** Keywords that rotate in the search field. */
  recommendTools = ['去水印'];

  constructor() {
    const stored = getStorage('tab-home') ?? 0;
    // An index without a tab, such as 7, is ignored and tab 0 stays.
    if (HOME_TABS[stored]) this.tabIndex = stored;
    makeAutoObservable(this, {}, { autoBind: true });
    void this.init();
  }

  setTabIndex(index: number): void {
    this.tabIndex = index;
    setStorage('tab-home', index);
  }

  private async init(): Promise<void> {
    const words = await fetchHomeSearchRecommendTools().catch(() => undefined);
    // A failed request gives undefined here, so the built-in word stays, as it does for an empty
    // list. The assignment goes through a method because code after an await is no longer inside a
    // MobX action.
    if (Array.isArray(words) && words.length) this.setRecommendTools(words);
  }

  private setRecommendTools(words: string[]): void {
    this.recommendTools = words;
  }
}
