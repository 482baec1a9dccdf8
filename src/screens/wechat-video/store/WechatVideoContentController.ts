/*
 * Keeps the state of the records page: account binding, paged list, selection and the result of
 * the last refresh. Construction starts a reaction on the user code, which checks the binding and
 * loads the first page, and does so again when the user changes. The list calls back with each
 * page; the first one updates the cache, the count of new records and the selection, while later
 * ones only extend the selection. Values those callbacks compare against, such as the previous
 * first key, must be stored before the response arrives.
 */
import { makeAutoObservable, observableRef, reaction } from 'mobx';
import { SourceParseSettingsStore } from '@/screens/source-parse';
import { parseJson } from '@/services/json';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { PagedList } from '@/services/PagedList';
import { quietly } from '@/services/quietly';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { storage } from '@/services/storage';
import { UserStore } from '@/services/user';
import {
  fetchWechatVideoAuthInfo,
  fetchWechatVideoList,
  type WechatVideoAuthInfo,
  type WechatVideoListPage,
} from './api';
import { getWechatVideoStableKey, uniqueKeyOf, type WechatVideoRecord } from './record';

const WECHAT_VIDEO_BOUND_CACHE_KEY = 'wechat-video-bound-cache';
const LIST_CACHE_KEY = 'wechat-video-list-cache';
const PAGE_SIZE = 20;

type Records = readonly WechatVideoRecord[];

const hydrateVideoListCache = (): WechatVideoListPage =>
  parseJson(storage.getString(LIST_CACHE_KEY) ?? '') ?? {};

const persistVideoListCache = (page: WechatVideoListPage): void =>
  storage.set(LIST_CACHE_KEY, JSON.stringify(page));

/**
 * Returns the number of records before the previously first one, or of all records if that is
 * missing.
 */
function resolveLastRefreshNewCount(previousFirstKey: string, page: Records): number {
  // Without an earlier first record nothing counts as new, so a first load announces nothing. If
  // the list began with a and the page is n, a, b, the result is 1; if a is not on the page, its
  // whole length counts.
  if (!previousFirstKey) return 0;
  const position = page.map(getWechatVideoStableKey).indexOf(previousFirstKey);
  return position < 0 ? page.length : position;
}

const keysOf = (records: Records) => new Set(records.map(getWechatVideoStableKey));

/** The bound WeChat account, the posts forwarded from it, and the selection of them. */
export class WechatVideoContentController {
  static readonly shared = single(() => new WechatVideoContentController());

  authInfo: WechatVideoAuthInfo | null = null;
  hasAuthFailed = false;
  /**
   * Whether the account was bound at the last check, so that the page can show the records at once.
   */
  hasLocalBoundCache = storage.getString(WECHAT_VIDEO_BOUND_CACHE_KEY) === 'true';
  lastRefreshNewCount = 0;
  /**
   * Changes with each refresh that brings records, even when the count equals the last one.
   */
  lastRefreshWithNewDataAt = 0;
  /** In the order of selection. */
  selected: Records = [];
  /** Cached first page, shown until the server has responded. */
  private storedPage = hydrateVideoListCache();
  private previousFirstKey = '';
  private selectsNextPage = false;
  /**
   * The list hands errors to a callback, so the last one is kept here for the button handlers to
   * report. Automatic loads leave it unreported.
   */
  private failure: unknown = undefined;
  /**
   * Tells whether a binding request still belongs to the current account.
   */
  private readonly authRequests = latest();
  readonly list: PagedList<WechatVideoRecord, number> = new PagedList({
    async fetchPage(page = 1) {
      const answer = await fetchWechatVideoList({ page, page_size: PAGE_SIZE });
      // An undefined `next` marks the last page.
      return { items: answer?.list, next: answer?.has_more ? page + 1 : undefined };
    },
    keyOf: uniqueKeyOf,
    cache: { read: () => this.storedPage.list },
    onPage: (records, isFirst) =>
      isFirst ? this.takeFirstPage(records) : this.takeNextPage(records),
    onError: (error) => {
      this.failure = error;
    },
  });

  constructor() {
    // Records are stored by reference because `uniqueKeyOf` numbers objects by identity, which
    // deep observable proxies would change. It also means that `selected` must be replaced and
    // never mutated, or observers would not notice. Auto-binding lets methods be passed directly
    // as callbacks.
    makeAutoObservable<this, 'storedPage' | 'failure' | 'authRequests'>(
      this,
      {
        authInfo: observableRef,
        selected: observableRef,
        list: false,
        storedPage: observableRef,
        failure: false,
        authRequests: false,
      },
      { autoBind: true },
    );
    onLifecycle('accountChanged', this.reset);
    // Fires at once for the current user and again on each change of the code. When logged out,
    // both loads return early.
    reaction(() => UserStore.shared().userInfo?.user_code, this.loadAll, { fireImmediately: true });
  }

  get isBound(): boolean {
    return this.authInfo?.bind_info?.bind_status === 1;
  }

  get videoList(): Records {
    return this.list.items;
  }

  get hasMore(): boolean {
    // Until the server has answered, the flag cached with the first page decides, so a page opened
    // offline can still offer to load more.
    return this.list.hasLoaded ? this.list.hasMore : !!this.storedPage.has_more;
  }

  get isLoading(): boolean {
    return this.list.isLoading || this.list.isLoadingMore;
  }

  get selectedKeys(): Set<string> {
    // Computed once per selection and shared by the marks of all cards.
    return keysOf(this.selected);
  }

  get isSelectedAll(): boolean {
    const isSelected = (record: WechatVideoRecord) =>
      this.selectedKeys.has(getWechatVideoStableKey(record));
    // The length check is needed because `every` is true for an empty list.
    return this.videoList.length > 0 && this.videoList.every(isSelected);
  }

  refreshAuthInfoSilently(): void {
    if (UserStore.shared().isLogin) quietly(this.getAuthInfo());
  }

  /** A failure keeps the list. */
  async refreshVideoListSilently(): Promise<void> {
    if (!UserStore.shared().isLogin) return;
    // Not awaited yet: the first key has to be read after the call but before the response
    // replaces the rows.
    const loading = this.list.load();
    // The cached page of a new list is only available after `load` was called.
    const [first] = this.videoList;
    this.previousFirstKey = first ? getWechatVideoStableKey(first) : '';
    await loading;
  }

  async loadMore(): Promise<void> {
    if (!this.hasMore || this.isLoading || !UserStore.shared().isLogin) return;
    // Must be noted before the request. Once unselected rows join the list, `isSelectedAll` turns
    // false and the new page would not be selected.
    this.selectsNextPage = this.isSelectedAll;
    await this.list.loadMore();
  }

  async didLoadMoreButtonClicked(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    await this.loadMore();
    if (this.list.hasFailed) reportFailure(this.failure);
  }

  async didRefreshButtonClicked(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    showLoading({ text: '刷新中...' });
    await this.refreshVideoListSilently();
    hideLoading();
    if (this.list.hasFailed) reportFailure(this.failure, '刷新失败，请稍后重试');
  }

  async didCheckAuthButtonClicked(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    showLoading({ text: '检查中...' });
    try {
      // Hides the loading overlay before the toast or the error appears, on success and failure
      // alike.
      await this.getAuthInfo().finally(hideLoading);
      if (this.isBound) showToast('绑定成功', { type: 'success' });
      else showToast('尚未绑定，请先按步骤操作');
    } catch (error) {
      reportFailure(error, '检查失败，请稍后重试');
    }
  }

  didSelectAllButtonClicked(): void {
    // Covers only the rows loaded so far; `loadMore` extends a full selection to the next page.
    this.selected = this.isSelectedAll ? [] : this.videoList;
  }

  toggle(record: WechatVideoRecord): void {
    const key = getWechatVideoStableKey(record);
    // Compares keys, since a refresh delivers new objects for the same posts.
    this.selected = this.selectedKeys.has(key)
      ? this.selected.filter((other) => getWechatVideoStableKey(other) !== key)
      : [...this.selected, record];
  }

  private loadAll(): void {
    this.refreshAuthInfoSilently();
    void this.refreshVideoListSilently();
  }

  private reset(): void {
    // Makes a response still on its way for the previous account count as outdated, so it cannot
    // fill `authInfo` again.
    this.authRequests.drop();
    this.list.reset();
    // The list reads its cached rows from here, so the next user's list would otherwise start with
    // the old ones.
    this.storedPage = {};
    this.authInfo = null;
    this.hasLocalBoundCache = false;
    this.lastRefreshNewCount = 0;
    this.selected = [];
  }

  private async getAuthInfo(): Promise<void> {
    const isSameAccount = this.authRequests.current();
    this.hasAuthFailed = false;
    try {
      const authInfo = await fetchWechatVideoAuthInfo();
      // An empty object records that the server has answered, while null means no answer yet.
      if (isSameAccount()) this.takeAuthInfo(authInfo ?? {});
    } catch (error) {
      this.noteAuthFailure();
      throw error;
    }
  }

  /**
   * Code after an `await` runs outside the MobX action, so this and `noteAuthFailure` change the
   * state in actions of their own.
   */
  private takeAuthInfo(authInfo: WechatVideoAuthInfo): void {
    this.authInfo = authInfo;
    // `isBound` derives from `authInfo`, so the assignment has to come first.
    this.setLocalBoundCache(this.isBound);
  }

  private noteAuthFailure(): void {
    this.hasAuthFailed = true;
  }

  private setLocalBoundCache(isBound: boolean): void {
    this.hasLocalBoundCache = isBound;
    storage.set(WECHAT_VIDEO_BOUND_CACHE_KEY, isBound);
  }

  private takeFirstPage(page: Records): void {
    // Any record is taken as a sign of a bound account. An empty page proves nothing and leaves
    // the flag as it is.
    if (page.length) this.setLocalBoundCache(true);
    persistVideoListCache({ list: page, has_more: this.list.hasMore });
    const count = resolveLastRefreshNewCount(this.previousFirstKey, page);
    this.lastRefreshNewCount = count;
    if (count) this.lastRefreshWithNewDataAt = Date.now();
    // Drops selected records that are not on the new first page: with a to f selected and n, a, b
    // received, a and b remain.
    const listed = keysOf(page);
    this.selected = this.selected.filter((record) => listed.has(getWechatVideoStableKey(record)));
    if (SourceParseSettingsStore.shared().autoCheckWechatVideoNewAfterRefresh) {
      this.select(page.slice(0, count));
    }
  }

  private takeNextPage(records: Records): void {
    if (this.selectsNextPage) this.select(records);
  }

  private select(records: Records): void {
    // Read once before filtering, so two new records that share a key, such as the same time, are
    // both added.
    const known = this.selectedKeys;
    const added = records.filter((record) => !known.has(getWechatVideoStableKey(record)));
    this.selected = [...this.selected, ...added];
  }
}
