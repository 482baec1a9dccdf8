/*
 * Holds the state for editing favourites, for either Home's tools or the AI tools. setType selects
 * the list and loads its stored ids, and must come first, because the other methods choose their
 * source by the type. setEditing then fills tempFavoriteIds, which adding and removing change,
 * until saveFavoriteIds makes it the saved list or cancelEdit resets it. The getters give the
 * views whichever of the two lists applies.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { single } from '@/services/single';
import { cacheAt, getStorage, setStorage } from '@/services/storage';
import { fetchHomeAIToolList } from '../model/api';
import { HomeRecommendController, idsOf, toolsIn } from '../model/HomeRecommendController';
import { TabConfigStore } from '../model/TabConfigStore';
import type { HomeToolItem, HomeToolZone, ToolId } from '../model/types';

/** The AI tools, which are requested once per start. */
const HomeAIController = {
  shared: single(() => {
    const store = new TabConfigStore({
      cache: cacheAt('home-ai-config'),
      fetch: fetchHomeAIToolList,
    });
    // Starts the request as soon as the store is created, without waiting for it.
    void store.fetchData();
    return store;
  }),
};

const home = HomeRecommendController.shared;

/** Edits a copy of Home's or the AI tools' favourites, which is saved or discarded as a whole. */
export class HomeFavoriteController {
  static readonly shared = single(() => new HomeFavoriteController());

  /** "tool" edits the favourites of Home, any other value those of the AI tools. */
  type: string | undefined = 'tool';
  isEditing = false;
  /**
   * Both lists are tracked by reference and may be the same array, so they must be replaced and
   * not changed in place. A push would notify no observer and would also alter the saved list.
   */
  favoriteIds: ToolId[] = [];
  tempFavoriteIds: ToolId[] = [];

  constructor() {
    makeAutoObservable(
      this,
      { favoriteIds: observableRef, tempFavoriteIds: observableRef },
      { autoBind: true },
    );
  }

  private get isHomeList(): boolean {
    return this.type === 'tool';
  }

  /** Store of the tools to choose from. */
  get toolSource() {
    return this.isHomeList ? home() : HomeAIController.shared();
  }

  get toolList(): HomeToolZone[] {
    if (this.isHomeList) return home().toolZoneList;
    const zones = HomeAIController.shared().config;
    return Array.isArray(zones) ? zones : [];
  }

  get currentFavoriteIds(): ToolId[] {
    return this.isEditing ? this.tempFavoriteIds : this.favoriteIds;
  }

  get favoriteItems(): HomeToolItem[] {
    // The AI favourites follow the order of the tools, not the order of adding, and ids without a
    // tool are left out.
    if (!this.isHomeList)
      return toolsIn(this.toolList).filter(({ item_id }) => this.isFavorite(item_id));
    return this.isEditing
      ? home().resolveFavoriteToolItemsByIds(this.tempFavoriteIds)
      : home().displayedFavoriteToolItems;
  }

  get hasFavorites(): boolean {
    // Outside editing, Home counts the tools it displays. Otherwise the ids count, even those that
    // match no tool.
    const list = this.isHomeList && !this.isEditing ? this.favoriteItems : this.currentFavoriteIds;
    return list.length > 0;
  }

  isFavorite(id: ToolId): boolean {
    return this.currentFavoriteIds.includes(id);
  }

  setType(type: string | undefined): void {
    // Set before loading, because the storage key depends on the type.
    this.type = type;
    this.loadFavoriteIds();
    if (this.isHomeList) home().ensureConfig();
    else HomeAIController.shared();
  }

  setEditing(isEditing: boolean): void {
    this.isEditing = isEditing;
    if (!isEditing) return;
    // Without a configuration, ids cannot be resolved to tools, and saving must not lose them.
    const startsFromShown = this.isHomeList && home().config;
    this.tempFavoriteIds = startsFromShown
      ? idsOf(home().displayedFavoriteToolItems)
      : this.favoriteIds;
  }

  addFavorite(id: ToolId): void {
    // A repeated id is neither added nor logged.
    if (this.tempFavoriteIds.includes(id)) return;
    this.tempFavoriteIds = [...this.tempFavoriteIds, id];
    UmengHelper.onEvent(UmengEventId.EventClickFavoriteItemAdd, { fav_item_id: id });
  }

  removeFavorite(id: ToolId): void {
    this.tempFavoriteIds = this.tempFavoriteIds.filter((other) => other !== id);
    UmengHelper.onEvent(UmengEventId.EventClickFavoriteItemRemove, { fav_item_id: id });
  }

  saveFavoriteIds(): void {
    this.favoriteIds = this.tempFavoriteIds;
    this.isEditing = false;
    // Home's list is handed to its own controller, while the AI list is written to storage
    // directly.
    if (this.isHomeList) home().saveFavoriteIds(this.favoriteIds);
    else setStorage('favorite-ai-tool-ids', this.favoriteIds);
  }

  /**
   * Has no effect on the lists after a save, because both are the same array by then.
   */
  cancelEdit(): void {
    this.tempFavoriteIds = this.favoriteIds;
    this.isEditing = false;
  }

  private loadFavoriteIds(): void {
    const storageKey = this.isHomeList ? 'favorite-tool-ids' : 'favorite-ai-tool-ids';
    // With nothing stored, the list starts empty.
    this.favoriteIds = getStorage(storageKey) ?? [];
    this.tempFavoriteIds = this.favoriteIds;
  }
}
