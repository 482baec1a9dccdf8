/*
 * Searches the words and folders held by PromptStore and keeps the result for the screen. setup
 * starts the loading, and each search waits for it before looking anything up.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { loadAllWords } from '../prompter/launch';
import { PromptStore } from '../store/PromptStore';
import type { PromptEntry } from '../store/words';

export class PromptSearchController {
  keyword = '';
  /** Snapshot of the last search. */
  searchResults: PromptEntry[] = [];
  isSearching = false;
  /**
   * Shared by all searches until a retry replaces it. Before setup it's null, which doesn't delay
   * a search.
   */
  private allLoaded: Promise<void> | null = null;

  constructor() {
    makeAutoObservable(this, { searchResults: observableRef }, { autoBind: true });
  }

  /** The search is local, so all pages have to be loaded. */
  setup(): void {
    this.allLoaded = loadAllWords();
  }

  retry(): Promise<void> {
    // Starts a new load first; otherwise search would wait for the old one.
    this.setup();
    return this.search();
  }

  setKeyword(text: string): void {
    this.keyword = text;
  }

  async search(): Promise<void> {
    // Read before waiting, so later typing doesn't alter this search. A blank keyword gives no
    // results.
    const text = this.keyword.trim();
    this.isSearching = true;
    await this.allLoaded;
    // Code after an await is outside the action. One action for both fields also avoids showing
    // old results without the spinner.
    runInAction(() => {
      this.isSearching = false;
      this.searchResults = text ? PromptStore.shared().searchByKeyword(text) : [];
    });
  }
}
