import { makeAutoObservable, observableRef } from 'mobx';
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

  constructor() {
    makeAutoObservable(this, { cateList: observableRef }, { autoBind: true });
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
    if (isOn) this.storageCate();
  }

  /** Ignores the response if `isCurrent` returns false by then, because the text has changed. */
  async getCate(content: string, isCurrent: () => boolean = () => true): Promise<void> {
    const answer = await fetchSourceParseProfileCateInfo({ content });
    if (isCurrent()) this.take(answer?.category_info);
  }

  syncSelectedIndexAfterCateLoad(): void {
    const remembered = this.isRemember ? rememberedCategory(this.platform) : undefined;
    const index = this.cateList.findIndex(({ category }) => category === remembered);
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
    if (info) this.syncSelectedIndexAfterCateLoad();
  }
}
