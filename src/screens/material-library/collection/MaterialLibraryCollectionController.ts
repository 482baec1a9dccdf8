/*
 * Loads the pages of one material collection and holds the state that its screen shows. `setup`
 * schedules the first load, `getCollection` fetches further pages through the PagedList, and
 * `unload` clears the state for the next opening. The shared instance outlives the screen, so
 * `unload` has to come before the next `setup`, or the earlier timer would still fire. The
 * `params` object also identifies an opening, which is how late responses are told apart.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { showToast } from '@/services/overlays';
import { cursorPage, type PageCursor, PagedList } from '@/services/PagedList';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { fetchMaterialLibraryCollection } from '../model/api';
import { shareFinding } from '../model/share';
import type { MaterialCollectionItem, MaterialMediaParam } from '../model/types';

export type CollectionLayout = 'text' | 'media' | 'vip';

export function layoutOf(cid: string | undefined, page: string | undefined): CollectionLayout {
  // The prefix wins over `page`: 'vip1' with 'MediaSourceCidPage' gives 'vip'. A missing `cid`
  // becomes the text 'undefined', which doesn't match.
  if (String(cid).startsWith('vip')) return 'vip';
  return page === 'MediaSourceCidPage' ? 'media' : 'text';
}

/** Lets the screen open before its content loads. */
const START_DELAY_MS = 200;

export class MaterialLibraryCollectionController {
  static readonly shared = single(() => new MaterialLibraryCollectionController());

  params: MaterialMediaParam | undefined = undefined;
  type: CollectionLayout = 'text';
  tagList: string[] = [];
  readonly list = new PagedList<MaterialCollectionItem>({
    fetchPage: (cursor) => this.fetchPage(cursor),
    // An empty page shows the failure itself.
    onError: (error) => this.sourceList.length && reportFailure(error),
  });
  /**
   * A response without a cursor doesn't mean that the list has ended, so loading more requests the
   * first page again.
   */
  private hasCursor = false;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;

  constructor() {
    // `autoBind` lets the screen pass `unload`, `getCollection` and `shareCollection` on as bare
    // functions.
    makeAutoObservable<this, 'timer'>(
      this,
      { params: observableRef, list: false, timer: false },
      { autoBind: true },
    );
  }

  get sourceList(): readonly MaterialCollectionItem[] {
    return this.list.items;
  }

  /**
   * `params` is missing until the start delay has passed, and that time counts as loading too.
   */
  get loading(): boolean {
    return !this.params || this.list.isLoading || this.list.isLoadingMore;
  }

  get hasMore(): boolean {
    return !this.hasCursor || this.list.hasMore;
  }

  setup(params: MaterialMediaParam, type: CollectionLayout): void {
    this.type = type;
    this.timer = setTimeout(() => this.start(params), START_DELAY_MS);
  }

  unload(): void {
    // A screen closed within the delay sends no request at all.
    clearTimeout(this.timer);
    this.list.reset();
    this.params = undefined;
    this.tagList = [];
    this.hasCursor = false;
  }

  getCollection(): Promise<void> {
    return this.hasCursor ? this.list.loadMore() : this.list.load();
  }

  shareCollection(): void {
    if (!this.params?.cid) return void showToast('暂不可分享');
    const title = String(this.params.title ?? '').trim() || '精选素材合集';
    shareFinding(title, this.type === 'vip' ? 'VIP 素材包' : '精选素材合集');
  }

  private start(params: MaterialMediaParam): void {
    // Copied, so that the response for an earlier opening can be recognised.
    this.params = { ...params };
    void this.getCollection();
  }

  private async fetchPage(cursor: PageCursor | null = null) {
    const { params } = this;
    const page = await fetchMaterialLibraryCollection({ cid: params?.cid, cursor });
    runInAction(() => {
      // Compares references, so reopening the same `cid` counts as a new opening too. Otherwise a
      // late response could replace the tags and cursor state of the current one.
      if (params !== this.params) return;
      this.tagList = page?.tag_list ?? [];
      this.hasCursor = !!page?.cursor;
    });
    // The page is returned for a late response as well, since the check above covers only this
    // controller's own fields.
    return cursorPage(page?.list, page?.cursor);
  }
}
