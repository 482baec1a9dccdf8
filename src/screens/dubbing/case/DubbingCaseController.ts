/*
 * Holds the groups, the index of the selected one and the paged list of its cases. Selecting a
 * group resets the list and starts a load, which calls back into `fetchPage`; that fetches the
 * groups first if there are none yet.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { cursorPage, type PageCursor, PagedList } from '@/services/PagedList';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import {
  type DubbingCaseGroup,
  type DubbingCaseInfo,
  fetchDubbingCaseGroup,
  fetchDubbingCaseList,
} from './api';

/** Sample videos, by group. */
export class DubbingCaseController {
  static readonly shared = single(() => new DubbingCaseController());

  cateList: DubbingCaseGroup[] = [];
  selectedCateIndex = 0;
  readonly caseList = new PagedList<DubbingCaseInfo>({
    fetchPage: (cursor) => this.fetchPage(cursor),
    onError: reportFailure,
  });

  constructor() {
    // `autoBind` lets views pass `unload` and `getCaseList` around without the instance.
    makeAutoObservable(this, { cateList: observableRef, caseList: false }, { autoBind: true });
  }

  setup(): void {
    // Emptied first, so that the load started below fetches the groups again.
    this.cateList = [];
    this.setSelectedCateIndex(0);
  }

  unload(): void {
    this.caseList.reset();
  }

  setSelectedCateIndex(index: number): void {
    // Set before the load, because `fetchPage` picks the group by this index.
    this.selectedCateIndex = index;
    this.caseList.reset();
    void this.caseList.load();
  }

  getCaseList(): Promise<void> {
    return this.caseList.loadMore();
  }

  /** Loads the groups together with the first page, so that a retry covers both requests. */
  private async fetchPage(cursor: PageCursor | undefined) {
    if (!this.cateList.length) {
      const groups = (await fetchDubbingCaseGroup())?.list ?? [];
      // Code after an `await` is outside the action, so the change needs its own.
      runInAction(() => {
        this.cateList = groups;
      });
    }
    const group_id = this.cateList[this.selectedCateIndex]?.group_id;
    // Without groups there is nothing to request: an empty page without a cursor ends the list.
    if (group_id === undefined) return cursorPage([], undefined);
    const page = await fetchDubbingCaseList({ group_id, cursor: cursor ?? null });
    return cursorPage(page?.list, page?.cursor);
  }
}
