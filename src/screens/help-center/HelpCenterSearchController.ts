/*
 * Help center searches run from the typed keyword to a result list, and only the newest request
 * may change the state. Leaving the screen drops a pending request and clears everything.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { latest } from '@/services/latest';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { fetchHelpCenterSearch, type HelpCenterQuestion } from './api';

export class HelpCenterSearchController {
  static readonly shared = single(() => new HelpCenterSearchController());

  keyword = '';
  loading = false;
  results: HelpCenterQuestion[] = [];
  /** Whether the last search was successful, so that no results mean that nothing was found. */
  searched = false;
  private readonly requests = latest();

  constructor() {
    makeAutoObservable<this, 'requests'>(
      this,
      { results: observableRef, requests: false },
      { autoBind: true },
    );
  }

  unload(): void {
    this.requests.drop();
    this.keyword = '';
    this.finish(undefined);
  }

  setKeyword(text: string): void {
    this.keyword = text;
  }

  async search(): Promise<void> {
    const keyword = this.keyword.trim();
    // A blank keyword leaves earlier results and any running search untouched.
    if (!keyword) return;
    const isLatest = this.requests.begin();
    this.loading = true;
    try {
      const results = await fetchHelpCenterSearch(keyword);
      if (isLatest()) this.finish(results);
    } catch (error) {
      // An outdated failure is ignored silently, as it says nothing about the newer search.
      if (!isLatest()) return;
      this.finish(undefined);
      reportFailure(error, '搜索失败，请重试');
    }
  }

  private finish(results: HelpCenterQuestion[] | undefined): void {
    this.loading = false;
    // An empty array is truthy, so a search that found nothing still counts as searched;
    // undefined, used for failure and unload, does not.
    this.searched = !!results;
    this.results = results ?? [];
  }
}
