/*
 * Holds the categories that a link offers, with their platform and icon, and loads them once for
 * each change of link. A call for the same link shares the promise of the first one, while another
 * link empties the state and starts a new load. Overtaken answers are ignored, and a load that
 * counts also picks the initial selection.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { latest } from '@/services/latest';
import { extractFirstLink } from '@/services/validators';
import { fetchSourceParseProfileCateInfo } from '../../model/api';
import type {
  SourceParseProfileCategory,
  SourceParseProfileCategoryInfo,
} from '../../model/categories';
import {
  rememberCategory,
  rememberedCategory,
  sourceParseProfileCateRememberStore as rememberStore,
} from './rememberedCategories';

/** The categories of content that an author's link offers, and the selected one. */
export class SourceParseProfileCateController {
  icon = '';
  platform = '';
  cateList: SourceParseProfileCategory[] = [];
  selectedIndex = 0;
  /** For the link whose categories are shown, or about to be. */
  private request?: { link: string; loading: Promise<void> };
  private readonly requests = latest();

  /**
   * The list is observed by reference only, so it has to be replaced, not mutated. The request
   * bookkeeping isn't observable, as nothing is rendered from it.
   */
  constructor() {
    makeAutoObservable<SourceParseProfileCateController, 'request' | 'requests'>(
      this,
      { cateList: observableRef, request: false, requests: false },
      { autoBind: true },
    );
  }

  get selected(): SourceParseProfileCategory | undefined {
    return this.cateList[this.selectedIndex];
  }

  get isRemember(): boolean {
    return rememberStore.isRemember;
  }

  setIcon(icon: string): void {
    this.icon = icon;
  }

  setPlatform(platform: string): void {
    this.platform = platform;
  }

  setCateList(list: SourceParseProfileCategory[]): void {
    this.cateList = list;
  }

  setSelectedIndex(index: number): void {
    this.selectedIndex = index;
  }

  setRemember(isOn: boolean): void {
    rememberStore.setIsRemember(isOn);
    // Stores the present choice at once, so the user needn't select it again after turning the
    // setting on.
    if (isOn) this.storageCate();
  }

  /**
   * Loads the categories of a text. While its link stays the same, they do too, with the user's
   * selection.
   */
  getCate(content: string): Promise<void> {
    // A text without a link serves as its own key. Adding words after a link keeps the key, and
    // with it the loaded list and selection.
    const link = extractFirstLink(content) ?? content.trim();
    if (this.request?.link !== link) {
      // Has to come before the new request is stored, because clear also forgets the stored one.
      this.clear();
      this.request = { link, loading: this.load(content) };
    }
    return this.request.loading;
  }

  clear(): void {
    // Makes a running load outdated, so its answer can't fill the state again.
    this.requests.drop();
    this.request = undefined;
    this.take();
  }

  private async load(content: string): Promise<void> {
    const isLatest = this.requests.begin();
    try {
      const answer = await fetchSourceParseProfileCateInfo({ content });
      // After the await the code is outside the action of load, so the state is changed through
      // take, an action itself.
      if (isLatest()) this.take(answer?.category_info);
    } catch (error) {
      // Forgets the request too, so that the next call for this link loads again instead of
      // returning the rejected promise.
      if (isLatest()) this.clear();
      throw error;
    }
  }

  syncSelectedIndexAfterCateLoad(): void {
    const remembered = this.isRemember ? rememberedCategory(this.platform) : undefined;
    const index = this.cateList.findIndex(({ category }) => category === remembered);
    // The index is -1 if nothing is remembered or the platform doesn't offer it now, which becomes
    // 0, the first category.
    this.selectedIndex = Math.max(index, 0);
  }

  storageCate(): void {
    if (this.platform && this.selected) rememberCategory(this.platform, this.selected.category);
  }

  persistSelectedCategoryIfRemembered(): void {
    if (this.isRemember) this.storageCate();
  }

  private take(info?: SourceParseProfileCategoryInfo): void {
    this.setIcon(info?.icon ?? '');
    this.setPlatform(info?.platform_type ?? '');
    this.setCateList(info?.category_list ?? []);
    // Needs the platform and the list set above. Without info the index stays, but selected is
    // undefined because the list is empty.
    if (info) this.syncSelectedIndexAfterCateLoad();
  }
}
