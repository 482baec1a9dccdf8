/*
 * Holds the state of one material library and loads its groups, lists and search results. `setup`
 * loads the groups, and their arrival calls `getList`, which resets the list and loads that of the
 * selected group. A change of group or account goes through `getList` as well. The screens keep
 * one shared instance per kind, so `unload` has to tidy up between visits.
 */
import { makeAutoObservable, observableRef, reaction } from 'mobx';
import { showToast } from '@/services/overlays';
import { PagedList } from '@/services/PagedList';
import { reportFailure } from '@/services/request';
import { Session } from '@/services/user/session';
import { type DubbingMaterialGroup, type Material, type MaterialKind, materialApi } from './api';
import { importSound, type SoundSource } from './importSound';

export const sourceIdOf = ({ source_id }: Material): string => String(source_id);

/** The library of music or sound effects, with groups, search, favourites and uploads. */
export class MaterialLibrary {
  keyword = '';
  showSearchList = false;
  selectedCateIndex = 0;
  /** The item whose "使用" button was pressed last. */
  selected: Material | undefined = undefined;
  isSettingsModalVisible = false;

  readonly groups: PagedList<DubbingMaterialGroup> = new PagedList({
    fetchPage: () => this.api.groups(),
    onPage: () => this.getList(),
    onError: reportFailure,
  });
  readonly list: PagedList<Material> = new PagedList({
    fetchPage: (cursor) => this.api.list(this.selectedCate?.cid, cursor),
    keyOf: sourceIdOf,
    onError: reportFailure,
  });
  readonly searchList: PagedList<Material> = new PagedList({
    fetchPage: (cursor) => this.api.search(this.submittedKeyword, cursor),
    keyOf: sourceIdOf,
    onError: reportFailure,
  });

  /** The keyword of the displayed results, which is also needed for further pages. */
  private submittedKeyword = '';
  /**
   * True between `setup` and `unload`. If the groups arrive or the account changes while it is
   * false, `getList` only empties the list.
   */
  private isOpen = false;

  constructor(readonly kind: MaterialKind) {
    // `selected` is observed by reference, so the material itself isn't converted. `autoBind` lets
    // components pass the methods on as plain callbacks.
    makeAutoObservable(this, { selected: observableRef }, { autoBind: true });
    // Observes the user instead of `accountChanged`, because guests can use the libraries, too.
    reaction(() => Session.shared().userInfo?.user_code, this.forgetAccount);
  }

  private get api() {
    return materialApi(this.kind);
  }

  get selectedCate(): DubbingMaterialGroup | undefined {
    return this.groups.items[this.selectedCateIndex];
  }

  setup(): void {
    this.isOpen = true;
    // A list that has already loaded is kept. Groups that are still loading need no second
    // request, since `onPage` calls `getList` when they arrive.
    if (this.selectedCate && !this.list.hasLoaded) this.getList();
    else if (!this.selectedCate && !this.groups.isLoading) void this.groups.load();
  }

  /** Keeps the list of the first music group for the next visit. */
  unload(): void {
    this.isOpen = false;
    this.isSettingsModalVisible = false;
    this.cancelSearch();
    // The index returns to 0 below, so the items of another group must not stay in the list. For
    // music at index 0 they still match.
    if (this.kind === 'effect' || this.selectedCateIndex) this.list.reset();
    this.selectedCateIndex = 0;
  }

  setSelectedCateIndex(index: number): void {
    if (index === this.selectedCateIndex) return;
    this.selectedCateIndex = index;
    this.getList();
  }

  setKeyword(keyword: string): void {
    this.keyword = keyword;
  }

  search(): void {
    this.submittedKeyword = this.keyword;
    this.showSearchList = true;
    this.searchList.reset();
    void this.searchList.load();
  }

  cancelSearch(): void {
    this.keyword = '';
    this.showSearchList = false;
    this.searchList.reset();
  }

  async didFavoriteButtonClicked({ source_id, is_favorite }: Material): Promise<void> {
    try {
      await (is_favorite ? this.api.unfavorite : this.api.favorite)(source_id);
    } catch (error) {
      return reportFailure(error);
    }
    if (!is_favorite) showToast('已收藏', { type: 'success' });
    // The same material can be in both lists. They change only after the server has accepted the
    // request, so a failure leaves the star as it was.
    for (const list of [this.list, this.searchList]) {
      list.patch((item) => item.source_id === source_id, { is_favorite: !is_favorite });
    }
  }

  async didImportButtonClicked(source: SoundSource): Promise<void> {
    // `importSound` also resolves with false after a cancelled choice, a missing login or a
    // reported error, and the list then stays untouched.
    if (await importSound(this.kind, source)) await this.list.load();
  }

  async didDeleteButtonClicked({ source_id }: Material): Promise<void> {
    try {
      await this.api.delete(source_id);
    } catch (error) {
      return reportFailure(error);
    }
    this.list.remove((item) => item.source_id === source_id);
    showToast('删除成功', { type: 'success' });
  }

  didUseButtonClicked(material: Material): void {
    this.selected = material;
    this.isSettingsModalVisible = true;
  }

  /**
   * Leaves `selected` set, so the sheet keeps its content while it is closing.
   */
  closeSettingsModal(): void {
    this.isSettingsModalVisible = false;
  }

  private getList(): void {
    this.list.reset();
    if (this.selectedCate && this.isOpen) void this.list.load();
  }

  /** Reloads the lists, which contain the account's favourites and uploads. */
  private forgetAccount(): void {
    this.getList();
    if (this.showSearchList) this.search();
  }
}
