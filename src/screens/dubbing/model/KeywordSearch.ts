/*
 * Runs a keyword search and keeps suggested keywords for the time before it. The caller supplies
 * both requests as a `Source`; `showRecommend` tells which of the two lists to show. A search
 * reads `keyword` at the moment its page is fetched, so the keyword has to be set before the
 * results are loaded.
 */
import { actionBound, makeObservable, observable, observableRef } from 'mobx';
import { cursorPage, PagedList } from '@/services/PagedList';
import { reportFailure } from '@/services/request';

interface Source<T> {
  fetchHotWords(): Promise<{ recommend_list?: string[] } | undefined>;
  search(keyword: string): Promise<T[] | undefined>;
  onResults?(results: readonly T[]): void;
}

/** A search that shows suggested keywords first, and then the results. */
export class KeywordSearch<T> {
  keyword = '';
  hotWordList: string[] = [];
  haveHotWordsFailed = false;
  showRecommend = true;
  readonly results: PagedList<T>;

  constructor(private readonly source: Source<T>) {
    this.results = new PagedList({
      // The source returns its results in one go, so no cursor is passed for a further page.
      fetchPage: async () => cursorPage(await source.search(this.keyword), undefined),
      onPage: source.onResults,
      onError: reportFailure,
    });
    makeObservable<this, 'setHotWordList'>(this, {
      keyword: observable,
      hotWordList: observableRef,
      haveHotWordsFailed: observable,
      showRecommend: observable,
      setHotWordList: actionBound,
      setKeyword: actionBound,
      unload: actionBound,
      didSearchButtonClicked: actionBound,
      didHotWordClicked: actionBound,
    });
  }

  /** Does not reset the search, because another screen may have just started one. */
  setup(): void {
    void this.getHotWordList();
  }

  async getHotWordList(): Promise<void> {
    // Handles both outcomes, so the promise that `setup` drops does not reject when the request
    // fails.
    await this.source.fetchHotWords().then(
      (answer) => this.setHotWordList(answer?.recommend_list ?? []),
      () => this.setHotWordList(undefined),
    );
  }

  unload(): void {
    this.setKeyword('');
    this.results.reset();
  }

  setKeyword(keyword: string): void {
    this.keyword = keyword;
    // Emptying the field brings the suggestions back; typing alone does not hide them.
    if (!keyword) this.showRecommend = true;
  }

  didSearchButtonClicked(): Promise<void> {
    this.showRecommend = false;
    this.results.reset();
    return this.results.load();
  }

  didHotWordClicked(word: string): Promise<void> {
    this.setKeyword(word);
    return this.didSearchButtonClicked();
  }

  /** Undefined after a failure, which keeps the previous keywords. */
  private setHotWordList(words: string[] | undefined): void {
    // An empty list counts as success and replaces the keywords.
    this.hotWordList = words ?? this.hotWordList;
    this.haveHotWordsFailed = !words;
  }
}
