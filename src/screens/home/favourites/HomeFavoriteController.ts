import { makeAutoObservable, observableRef } from 'mobx';
import { CachedConfig } from '@/services/CachedConfig';
import { single } from '@/services/single';
import { cacheAt, getStorage, setStorage } from '@/services/storage';
import { fetchHomeAIToolList } from '../model/api';
import { HomeRecommendController, idsOf, toolsIn } from '../model/HomeRecommendController';
import type { HomeToolItem, HomeToolZone, ToolId } from '../model/types';

/** The AI tools, asked for once in a run. */
class HomeAIController {
  static readonly shared = single(() => new HomeAIController());

  private readonly zones = new CachedConfig({
    cache: cacheAt('home-ai-config'),
    fetch: fetchHomeAIToolList,
  });

  constructor() {
    void this.zones.load();
  }

  get toolList(): HomeToolZone[] {
    return Array.isArray(this.zones.value) ? this.zones.value : [];
  }
}

const home = HomeRecommendController.shared;

/** Edits Home's favourites or the AI ones, on a copy that is saved or dropped as a whole. */
export class HomeFavoriteController {
  static readonly shared = single(() => new HomeFavoriteController());

  /** "tool" is Home's list; anything else the AI tools'. */
  type: string | undefined = 'tool';
  isEditing = false;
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

  get toolList(): HomeToolZone[] {
    return this.isHomeList ? home().toolZoneList : HomeAIController.shared().toolList;
  }

  get currentFavoriteIds(): ToolId[] {
    return this.isEditing ? this.tempFavoriteIds : this.favoriteIds;
  }

  get favoriteItems(): HomeToolItem[] {
    if (!this.isHomeList)
      return toolsIn(this.toolList).filter(({ item_id }) => this.isFavorite(item_id));
    return this.isEditing
      ? home().resolveFavoriteToolItemsByIds(this.tempFavoriteIds)
      : home().displayedFavoriteToolItems;
  }

  get hasFavorites(): boolean {
    const list = this.isHomeList && !this.isEditing ? this.favoriteItems : this.currentFavoriteIds;
    return list.length > 0;
  }

  isFavorite(id: ToolId): boolean {
    return this.currentFavoriteIds.includes(id);
  }

  setType(type: string | undefined): void {
    this.type = type;
    this.favoriteIds =
      getStorage(this.isHomeList ? 'favorite-tool-ids' : 'favorite-ai-tool-ids') ?? [];
    this.tempFavoriteIds = this.favoriteIds;
    if (this.isHomeList) home().ensureConfig();
    else HomeAIController.shared();
  }

  setEditing(isEditing: boolean): void {
    this.isEditing = isEditing;
    if (!isEditing) return;
    // Without a configuration no id has its tool yet, and a save must not lose them for that.
    const startsFromShown = this.isHomeList && home().config;
    this.tempFavoriteIds = startsFromShown
      ? idsOf(home().displayedFavoriteToolItems)
      : this.favoriteIds;
  }

  toggleFavorite(id: ToolId): void {
    const others = this.tempFavoriteIds.filter((other) => other !== id);
    this.tempFavoriteIds = this.tempFavoriteIds.includes(id) ? others : [...others, id];
  }

  saveFavoriteIds(): void {
    this.favoriteIds = this.tempFavoriteIds;
    this.isEditing = false;
    if (this.isHomeList) home().saveFavoriteIds(this.favoriteIds);
    else setStorage('favorite-ai-tool-ids', this.favoriteIds);
  }

  cancelEdit(): void {
    this.tempFavoriteIds = this.favoriteIds;
    this.isEditing = false;
  }
}
