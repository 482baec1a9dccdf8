import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { latest } from '@/services/latest';
import { showToast } from '@/services/overlays';
import type { PageCursor } from '@/services/PagedList';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { fetchMaterialLibraryCollection } from '../model/api';
import { shareFinding } from '../model/share';
import type { MaterialCollectionItem, MaterialMediaParam } from '../model/types';

export type CollectionLayout = 'text' | 'media' | 'vip';

export function layoutOf(cid: string | undefined, page: string | undefined): CollectionLayout {
  if (String(cid).startsWith('vip')) return 'vip';
  return page === 'MediaSourceCidPage' ? 'media' : 'text';
}

/** The screen opens first, and is filled then. */
const START_DELAY_MS = 200;

export class MaterialLibraryCollectionController {
  static readonly shared = single(() => new MaterialLibraryCollectionController());

  params: MaterialMediaParam | undefined = undefined;
  type: CollectionLayout = 'text';
  sourceList: MaterialCollectionItem[] = [];
  cursor: PageCursor | null = null;
  tagList: string[] = [];
  loading = true;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;
  private readonly requests = latest();

  constructor() {
    makeAutoObservable<this, 'timer' | 'requests'>(
      this,
      { sourceList: observableRef, cursor: observableRef, timer: false, requests: false },
      { autoBind: true },
    );
  }

  /** Without a cursor the first page is offered, also as the retry. */
  get hasMore(): boolean {
    return !this.cursor || !!this.cursor.is_more;
  }

  setup(params: MaterialMediaParam, type: CollectionLayout): void {
    this.type = type;
    this.timer = setTimeout(() => this.start(params), START_DELAY_MS);
  }

  unload(): void {
    clearTimeout(this.timer);
    this.requests.drop();
    this.params = undefined;
    this.sourceList = [];
    this.cursor = null;
    this.tagList = [];
    this.loading = true;
  }

  async getCollection(): Promise<void> {
    const { params, cursor } = this;
    if (!params) return;
    const isLatest = this.requests.begin();
    this.loading = true;
    try {
      const page = await fetchMaterialLibraryCollection({ cid: params.cid, cursor });
      if (!isLatest()) return;
      runInAction(() => {
        this.sourceList = [...(cursor ? this.sourceList : []), ...(page?.list ?? [])];
        this.cursor = page?.cursor ?? null;
        this.tagList = page?.tag_list ?? [];
      });
    } finally {
      if (isLatest()) this.endLoading();
    }
  }

  shareCollection(): void {
    if (!this.params?.cid) return void showToast('暂不可分享');
    const title = this.params.title?.trim() || '精选素材合集';
    shareFinding(title, this.type === 'vip' ? 'VIP 素材包' : '精选素材合集');
  }

  private start(params: MaterialMediaParam): void {
    this.params = params;
    this.getCollection().catch(reportFailure);
  }

  private endLoading(): void {
    this.loading = false;
  }
}
