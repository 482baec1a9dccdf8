/*
 * Holds the selected category and sort order of a prompt collection and feeds its paged list. A
 * new selection resets the list and loads it again, and the list calls back into this store to
 * fetch a page or to report a failure. The fetch notes whether it asks for a first or a further
 * page, and the failure handler relies on that note.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { showToast } from '@/services/overlays';
import { PagedList } from '@/services/PagedList';
import {
  fetchImagePromptList,
  fetchTextPromptList,
  type PromptItem,
  type PromptListCursor,
  type PromptSort,
} from './api';
import { imagePromptTabLabels, isModelTabKey, textPromptCategoryLabels } from './labels';

export type PromptKind = 'image' | 'text';

/** Store for a tab of prompt templates. */
export class PromptLibrary {
  category = 'all';
  sortKey: PromptSort = 'hot';
  /** Whether loading the first page has failed. */
  hasFailed = false;
  /**
   * Empty means that no restriction is known, so the tabs of all labelled categories are shown.
   */
  private availableTextCategories: string[] = [];
  private isAskingForMore = false;
  readonly list = new PagedList<PromptItem, PromptListCursor>({
    fetchPage: (cursor) => this.fetchPage(cursor),
    onError: () => this.fail(),
  });

  constructor(private readonly kind: PromptKind) {
    makeAutoObservable<this, 'availableTextCategories'>(
      this,
      { list: false, availableTextCategories: observableRef },
      { autoBind: true },
    );
  }

  /**
   * The order comes from the label table, not from the server. If only 'write' is offered, the
   * tabs are 'all' and 'write'.
   */
  get tabs(): { key: string; label?: string }[] {
    const offered = this.availableTextCategories;
    const labels = Object.entries(
      this.kind === 'image' ? imagePromptTabLabels : textPromptCategoryLabels,
    );
    const tabs = labels
      .filter(([key]) => !offered.length || offered.includes(key))
      .map(([key, label]) => ({ key, label }));
    return [{ key: 'all', label: '精选' }, ...tabs];
  }

  select(category: string, sort: PromptSort): void {
    if (category === this.category && sort === this.sortKey) return;
    this.category = category;
    this.sortKey = sort;
    // Reset comes first, so that items of the former selection don't stay under the new one.
    this.list.reset();
    void this.list.load();
  }

  loadMore(): void {
    if (this.list.hasMore) void this.list.loadMore();
  }

  private async fetchPage(next: PromptListCursor | undefined) {
    // Copied before the await, since the selection can change while the request runs.
    const { category, sortKey: sort } = this;
    this.hasFailed = false;
    this.isAskingForMore = !!next;
    const query = { category, sort, cursor: next ?? { page_index: 1 } };
    // Model tabs are no categories for the server: 'gpt-image-2' is sent as category 'all' with
    // that model tag. For other tabs this is false, and spreading it adds nothing.
    const byModel = isModelTabKey(category) && { category: 'all', model_tag: category };
    const { items, cursor, available_categories } =
      this.kind === 'image'
        ? await fetchImagePromptList({ ...query, ...byModel })
        : await fetchTextPromptList(query);
    // A late answer for a former selection must not change the tabs.
    const isCurrent = category === this.category && sort === this.sortKey;
    if (this.kind === 'text' && isCurrent) this.setAvailableTextCategories(available_categories);
    // The server's cursor is passed back as it came for the next page; undefined marks the end.
    return { items, next: cursor.is_more ? cursor : undefined };
  }

  private setAvailableTextCategories(categories: string[]): void {
    this.availableTextCategories = categories;
  }

  private fail(): void {
    // A failed further page leaves the loaded items in place, while a failed first page or refresh
    // clears them for the error view.
    if (this.isAskingForMore) return void showToast('加载更多失败');
    this.list.reset();
    this.hasFailed = true;
  }
}
