import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { latest } from './latest';
import type { Cache } from './storage';

/** The server's own paging record. It is sent back as it came. */
export interface PageCursor {
  is_more?: boolean;
  page_index?: number;
  page_count?: number;
}

export interface Page<T, Cursor> {
  items: readonly T[] | undefined;
  /** What asks for the page that follows; nothing on the last page. */
  next: Cursor | undefined;
}

/** The page of an answer that comes with a cursor of the server's. */
export const cursorPage = <T>(
  items: readonly T[] | undefined,
  cursor: PageCursor | null | undefined,
): Page<T, PageCursor> => ({ items, next: cursor?.is_more ? cursor : undefined });

export interface PagedListOptions<T, Cursor> {
  /** Without a cursor, the first page. */
  fetchPage(cursor: Cursor | undefined): Promise<Page<T, Cursor>>;
  /** With it, a row that comes again keeps its first place and state. */
  keyOf?(item: T): string;
  /** Its rows show until the first page is there. Written with all rows whenever they change. */
  cache?: Cache<T[]>;
  /** With all rows, after a page has been taken in. */
  onPage?(items: readonly T[], isFirstPage: boolean): void;
  onError?(error: unknown): void;
}

type Activity = 'loading' | 'refreshing' | 'loading-more';
type Edit<T> = (items: readonly T[]) => readonly T[];

/** A list that comes page by page. Rows and cursor change together, and only on success; no load rejects. */
export class PagedList<T, Cursor = PageCursor> {
  items: readonly T[] = [];
  /** The server's first page has come; before that, `items` are those of the cache. */
  hasLoaded = false;
  /** The last request failed. */
  hasFailed = false;
  private next: Cursor | undefined = undefined;
  private activity: Activity | undefined = undefined;
  /** Made while a request is out, whose answer may not know of them yet. */
  private edits: Edit<T>[] = [];
  private readonly requests = latest();

  constructor(private readonly options: PagedListOptions<T, Cursor>) {
    makeAutoObservable<this, 'options' | 'next' | 'edits' | 'requests'>(
      this,
      { items: observableRef, next: observableRef, options: false, edits: false, requests: false },
      { autoBind: true },
    );
  }

  /** The first page is on its way, and the user has not pulled for it. */
  get isLoading(): boolean {
    return this.activity === 'loading';
  }

  get isRefreshing(): boolean {
    return this.activity === 'refreshing';
  }

  get isLoadingMore(): boolean {
    return this.activity === 'loading-more';
  }

  get hasMore(): boolean {
    return this.next !== undefined;
  }

  /** The first page, when a screen opens or its filter has changed. */
  load(): Promise<void> {
    const cached = this.hasLoaded ? undefined : this.options.cache?.read();
    if (Array.isArray(cached)) this.items = cached;
    return this.request('loading');
  }

  /** The first page, because the user asks for it. */
  refresh(): Promise<void> {
    return this.request('refreshing');
  }

  /** The next page; the first one when that has not come yet. */
  async loadMore(): Promise<void> {
    if (this.activity || (this.hasLoaded && !this.hasMore)) return;
    await this.request('loading-more', this.next);
  }

  /** For another filter, keyword or account, and on leaving: empties the list and drops what is under way. */
  reset(): void {
    this.requests.drop();
    this.items = [];
    this.next = undefined;
    this.activity = undefined;
    this.hasLoaded = false;
    this.hasFailed = false;
  }

  remove(matches: (item: T) => boolean): void {
    this.edit((items) => items.filter((item) => !matches(item)));
  }

  /** Puts changed copies in the place of the matching rows, so that these alone are drawn again. */
  patch(matches: (item: T) => boolean, changes: Partial<T>): void {
    this.edit((items) => items.map((item) => (matches(item) ? { ...item, ...changes } : item)));
  }

  private edit(edit: Edit<T>): void {
    if (this.activity) this.edits.push(edit);
    this.items = edit(this.items);
    // The cache may hold rows that the list does not, as after a reset.
    const cached = this.options.cache?.read();
    if (Array.isArray(cached)) this.options.cache?.write([...edit(cached)]);
  }

  private async request(activity: Activity, cursor?: Cursor): Promise<void> {
    const isLatest = this.requests.begin();
    this.activity = activity;
    this.hasFailed = false;
    this.edits = [];
    let page: Page<T, Cursor>;
    try {
      page = await this.options.fetchPage(cursor);
    } catch (error) {
      if (!isLatest()) return;
      runInAction(() => {
        this.activity = undefined;
        this.hasFailed = true;
      });
      return this.options.onError?.(error);
    }
    if (isLatest()) this.take(page, cursor === undefined);
  }

  private take({ items, next }: Page<T, Cursor>, isFirstPage: boolean): void {
    const { keyOf, cache, onPage } = this.options;
    const received: readonly T[] = Array.isArray(items) ? items.filter((item) => item != null) : [];
    const edited = this.edits.reduce((rows, edit) => edit(rows), received);
    const all = isFirstPage ? edited : [...this.items, ...edited];
    this.items = keyOf ? withoutRepeats(all, keyOf) : all;
    this.next = next ?? undefined;
    this.activity = undefined;
    this.hasLoaded = true;
    cache?.write([...this.items]);
    onPage?.(this.items, isFirstPage);
  }
}

function withoutRepeats<T>(items: readonly T[], keyOf: (item: T) => string): T[] {
  const seen = new Set<string>();
  return items.filter((item) => !seen.has(keyOf(item)) && seen.add(keyOf(item)));
}
