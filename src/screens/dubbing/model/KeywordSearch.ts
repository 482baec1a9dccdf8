import { actionBound, makeObservable, observable, observableRef } from 'mobx';
import { cursorPage, PagedList } from '@/services/PagedList';
import { reportFailure } from '@/services/request';

interface Source<T> {
  fetchHotWords(): Promise<{ recommend_list?: string[] } | undefined>;
  search(keyword: string): Promise<T[] | undefined>;
  onResults?(results: readonly T[]): void;
}

/** A search that offers hot words until it is asked, and then shows the first page of its answer. */
export class KeywordSearch<T> {
  keyword = '';
  hotWordList: string[] = [];
  haveHotWordsFailed = false;
  showRecommend = true;
  readonly results: PagedList<T>;

  constructor(private readonly source: Source<T>) {
    this.results = new PagedList({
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

  /** Leaves the search alone: another screen may have begun one just before. */
  setup(): void {
    void this.getHotWordList();
  }

  async getHotWordList(): Promise<void> {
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

  /** None after a failure, which leaves the last ones. */
  private setHotWordList(words: string[] | undefined): void {
    this.hotWordList = words ?? this.hotWordList;
    this.haveHotWordsFailed = !words;
  }
}
