/*
 * Holds the state of the home search: the keyword, its results per tab, the history and the cached
 * config for the suggestions. Changing the keyword discards everything that belonged to the
 * previous one, and a search then fills the selected tab only. Other tabs are searched when they
 * are opened. Components share one instance, and setup and unload enclose a visit to the screen.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { Keyboard } from 'react-native';
import { confirmRemoval } from '@/components';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';
import { quietly } from '@/services/quietly';
import { RemoteValue } from '@/services/RemoteValue';
import { single } from '@/services/single';
import { cacheAt, getStorage, removeStorage, setStorage } from '@/services/storage';
import {
  fetchHomeSearchConfig,
  fetchHomeSearchResult,
  type HomeSearchConfig,
  type HomeSearchResults,
  type SearchTab,
} from './api';

const HISTORY_LENGTH = 10;

export class HomeSearchController {
  static readonly shared = single(() => new HomeSearchController());

  keyword = '';
  /** Tab of the hot lists. */
  activeTab: SearchTab = 'tools';
  resultActiveTab: SearchTab = 'tools';
  showResult = false;
  /** Results for the current keyword. */
  result: HomeSearchResults = {};
  /** Tabs whose search for the current keyword has failed. */
  failedTabs: Partial<Record<SearchTab, boolean>> = {};
  historyList: string[] = [];
  /** Number of pending searches for the current keyword. */
  private openSearches = 0;
  /**
   * Tells whether an answer still belongs to the current keyword.
   */
  private readonly keywords = latest();
  private readonly cached = new RemoteValue({
    cache: cacheAt('home-search-config'),
    fetch: fetchHomeSearchConfig,
  });

  constructor() {
    // With autoBind, components can destructure the methods and pass them on as callbacks. Results
    // and history are replaced as a whole, so observing their references is enough, whereas
    // failedTabs is changed in place and needs deep observation.
    makeAutoObservable<this, 'keywords' | 'cached'>(
      this,
      { result: observableRef, historyList: observableRef, keywords: false, cached: false },
      { autoBind: true },
    );
    onLifecycle('accountChanged', this.loadHistory);
    onLifecycle('accountEntered', this.loadHistory);
  }

  get config(): HomeSearchConfig | undefined {
    return this.cached.value;
  }

  /**
   * Reloading over a cached config doesn't count as loading, so the suggestions stay visible.
   */
  get loading(): boolean {
    return this.cached.isLoading && !this.config;
  }

  get searching(): boolean {
    return this.openSearches > 0;
  }

  setup(): void {
    this.loadHistory();
    void this.fetchConfig();
  }

  fetchConfig(): Promise<void> {
    return this.cached.load();
  }

  unload(): void {
    this.setKeyword('');
    this.activeTab = 'tools';
    this.resultActiveTab = 'tools';
  }

  setKeyword(keyword: string): void {
    if (keyword === this.keyword) return;
    this.keyword = keyword;
    this.keywords.drop();
    // Searches for the old keyword are no longer current and won't count down when they end, so
    // the counter has to restart here.
    this.openSearches = 0;
    this.result = {};
    this.failedTabs = {};
    if (!keyword.trim()) this.showResult = false;
  }

  setActiveTab(tab: SearchTab): void {
    this.activeTab = tab;
  }

  setResultActiveTab(tab: SearchTab): void {
    this.resultActiveTab = tab;
    // A failed tab has no result either, so selecting it again repeats its search.
    if (!this.result[tab]) quietly(this.didSearchButtonPress());
  }

  async didSearchButtonPress(): Promise<void> {
    const { keyword, resultActiveTab: tab } = this;
    if (!keyword.trim()) return;
    Keyboard.dismiss();
    this.addHistory(keyword);
    this.showResult = true;
    this.openSearches++;
    this.failedTabs[tab] = false;
    // Has to be taken before the request: checked afterwards, it shows whether the keyword changed
    // in the meantime.
    const isCurrent = this.keywords.current();
    try {
      const answer = await fetchHomeSearchResult({ search_key: keyword, search_type: tab });
      // An absent answer is stored as an empty object, which is truthy, so the tab counts as
      // answered.
      if (isCurrent()) this.setResults({ [tab]: answer ?? {} });
    } catch (error) {
      if (isCurrent()) this.setFailed(tab);
      throw error;
    } finally {
      // Code after an await runs outside the action, so the change needs an action of its own.
      if (isCurrent()) runInAction(() => this.openSearches--);
    }
  }

  didHistoryTagPress(text: string): void {
    // The search reads the keyword from the state, so it must be set first.
    this.setKeyword(text);
    quietly(this.didSearchButtonPress());
  }

  clearHistory(): void {
    confirmRemoval('确认删除全部搜索记录吗？', '删除', this.removeHistory);
  }

  private setResults(answers: HomeSearchResults): void {
    this.result = { ...this.result, ...answers };
  }

  private setFailed(tab: SearchTab): void {
    this.failedTabs[tab] = true;
  }

  private loadHistory(): void {
    this.historyList = getStorage('home-search-history') ?? [];
  }

  private addHistory(text: string): void {
    // A Set keeps the first occurrence, so a repeated word moves to the front: 'b' added to a, b,
    // c gives b, a, c. Beyond ten words the oldest drops out.
    this.historyList = [...new Set([text, ...this.historyList])].slice(0, HISTORY_LENGTH);
    setStorage('home-search-history', this.historyList);
  }

  private removeHistory(): void {
    this.historyList = [];
    removeStorage('home-search-history');
  }
}
