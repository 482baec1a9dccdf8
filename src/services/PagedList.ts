import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { latest } from './latest';
import type { Cache } from './storage';

/** The server's paging cursor, sent back unchanged to get the next page. */
export interface PageCursor {
  is_more?: boolean;
  page_index?: number;
  page_count?: number;
}

export interface Page<T, Cursor> {
  items: readonly T[] | undefined;
  /** Cursor of the next page; undefined on the last page. */
  next: Cursor | undefined;
}

/** Builds a `Page` from a response that carries a `PageCursor`. */
export const cursorPage = <T>(
  items: readonly T[] | undefined,
  cursor: PageCursor | null | undefined,
): Page<T, PageCursor> => ({ items, next: cursor?.is_more ? cursor : undefined });

export interface PagedListOptions<T, Cursor> {
  /** Returns the first page if there is no cursor. */
  fetchPage(cursor: Cursor | undefined): Promise<Page<T, Cursor>>;
  /**
   * If a row with the same key is received again, it keeps its position and state. Required by
   * `remove`.
   */
  keyOf?(item: T): string;
  /**
   * Its rows are shown until the first page has loaded. `write` is called with all rows after each
   * change.
   */
  cache?: { read(): readonly T[] | undefined; write?: Cache<T[]>['write'] };
  /** Called with all rows after a page has been added. */
  onPage?(items: readonly T[], isFirstPage: boolean): void;
  onError?(error: unknown): void;
}

type Activity = 'loading' | 'refreshing' | 'loading-more';
type Edit<T> = (items: readonly T[]) => readonly T[];

/**
 * A paginated list. Rows and cursor change together, and only on success; loading never rejects.
 */
export class PagedList<T, Cursor = PageCursor> {
  items: readonly T[] = [];
  /** True once the first page has come from the server; until then `items` are the cached rows. */
  hasLoaded = false;
  /** Whether the last request has failed. */
  hasFailed = false;
  private next: Cursor | undefined = undefined;
  /** The cursor that each loaded page was requested with. */
  private cursors: (Cursor | undefined)[] = [];
  private pageSize = 0;
  /**
   * Rows removed since the last page was loaded: on the server, the following rows have moved up by
   * as many.
   */
  private removedCount = 0;
  private activity: Activity | undefined = undefined;
  /**
   * Edits made while a request is running; they are applied to its response too, which may predate
   * them.
   */
  private edits: Edit<T>[] = [];
  private readonly requests = latest();

  constructor(private readonly options: PagedListOptions<T, Cursor>) {
    makeAutoObservable<this, 'options' | 'next' | 'cursors' | 'edits' | 'requests'>(
      this,
      {
        items: observableRef,
        next: observableRef,
        options: false,
        cursors: false,
        edits: false,
        requests: false,
      },
      { autoBind: true },
    );
  }

  /** The first page is loading, and not because the user pulled to refresh. */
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

  /** Loads the first page: when a screen opens, or after its filter has changed. */
  load(): Promise<void> {
    const cached = this.hasLoaded ? undefined : this.options.cache?.read();
    if (Array.isArray(cached)) this.items = cached;
    return this.request('loading');
  }

  /** Reloads the first page on pull-to-refresh. */
  refresh(): Promise<void> {
    return this.request('refreshing');
  }

  /** Loads the next page, or the first one if none has been loaded yet. */
  async loadMore(): Promise<void> {
    if (this.activity || (this.hasLoaded && !this.hasMore)) return;
    await (this.hasLoaded ? this.requestNext() : this.request('loading-more'));
  }

  /**
   * Pages are numbered, so after removals, rows not seen yet have moved into pages already loaded:
   * reloads these too.
   */
  private requestNext(): Promise<void> {
    const count = Math.ceil(this.removedCount / Math.max(1, this.pageSize));
    return this.request('loading-more', count ? this.cursors.slice(-count) : []);
  }

  /**
   * Empties the list and ignores pending responses: for another filter, keyword or account, and on
   * leaving.
   */
  reset(): void {
    this.requests.drop();
    this.items = [];
    this.next = undefined;
    this.activity = undefined;
    this.hasLoaded = false;
    this.hasFailed = false;
  }

  remove(matches: (item: T) => boolean): void {
    this.removedCount += this.items.filter(matches).length;
    this.edit((items) => items.filter((item) => !matches(item)));
    // A page that is loading may have been cut on the server after the deletion, and so lack rows.
    const needsPage = this.isLoadingMore || (!this.activity && !this.items.length);
    if (this.hasMore && needsPage) void this.requestNext();
  }

  /** Replaces the matching rows with changed copies, so that only these rows render again. */
  patch(matches: (item: T) => boolean, changes: Partial<T>): void {
    this.edit((items) => items.map((item) => (matches(item) ? { ...item, ...changes } : item)));
  }

  private edit(edit: Edit<T>): void {
    if (this.activity) this.edits.push(edit);
    this.items = edit(this.items);
    // The cache may hold rows that the list does not, for example after `reset`.
    const cached = this.options.cache?.read();
    if (Array.isArray(cached)) this.options.cache?.write?.([...edit(cached)]);
  }

  /** Loads the first page; given cursors in `again`, reloads those pages and loads the next one. */
  private async request(activity: Activity, again?: (Cursor | undefined)[]): Promise<void> {
    const isLatest = this.requests.begin();
    this.activity = activity;
    this.hasFailed = false;
    this.edits = [];
    const cursors = again ? [...again, this.next] : [undefined];
    let pages: Page<T, Cursor>[];
    try {
      pages = await Promise.all(cursors.map((cursor) => this.options.fetchPage(cursor)));
    } catch (error) {
      if (!isLatest()) return;
      runInAction(() => {
        this.activity = undefined;
        this.hasFailed = true;
      });
      return this.options.onError?.(error);
    }
    if (isLatest()) this.take(pages, !again);
  }

  private take(pages: Page<T, Cursor>[], isFirstPage: boolean): void {
    const { keyOf, cache, onPage } = this.options;
    const received: readonly T[] = pages.flatMap(({ items }) =>
      Array.isArray(items) ? items.filter((item) => item != null) : [],
    );
    const edited = this.edits.reduce((rows, edit) => edit(rows), received);
    const all = isFirstPage ? edited : [...this.items, ...edited];
    this.items = keyOf ? withoutRepeats(all, keyOf) : all;
    if (isFirstPage) this.pageSize = received.length;
    this.removedCount = received.length - edited.length;
    this.cursors = isFirstPage ? [undefined] : [...this.cursors, this.next];
    this.next = pages.at(-1)?.next ?? undefined;
    this.activity = undefined;
    this.hasLoaded = true;
    cache?.write?.([...this.items]);
    onPage?.(this.items, isFirstPage);
  }
}

function withoutRepeats<T>(items: readonly T[], keyOf: (item: T) => string): T[] {
  const seen = new Set<string>();
  return items.filter((item) => !seen.has(keyOf(item)) && seen.add(keyOf(item)));
}
