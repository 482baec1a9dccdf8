/*
 * Combines the recommend tab's config with the favourites kept in storage. The base class loads
 * and caches the config; this class derives the tools to display from it and from the stored ids.
 * Until the user has edited the favourites, the config's defaults are displayed instead. Old
 * stored lists are converted once a config is available, either at construction from the cache or
 * after a load.
 */
import { action, computed, makeObservable, observable, observableRef } from 'mobx';
import { single } from '@/services/single';
import { cacheAt, getStorage, setStorage } from '@/services/storage';
import { fetchRecommendConfig } from './api';
import { TabConfigStore } from './TabConfigStore';
import type { HomeRecommendConfig, HomeToolItem, HomeToolZone, ToolId } from './types';

export const toolsIn = (zones: readonly HomeToolZone[]): HomeToolItem[] =>
  zones.flatMap((zone) => zone.item_list ?? []);

export const idsOf = (tools: readonly HomeToolItem[]): ToolId[] =>
  tools.map((tool) => tool.item_id);

/** Config of Home's recommend tab, which lists every tool, and the user's favourites. */
export class HomeRecommendController extends TabConfigStore<HomeRecommendConfig> {
  static readonly shared = single(() => new HomeRecommendController());

  favoriteIds = getStorage('favorite-tool-ids') ?? [];
  hasEditedFavorites = getStorage('has-edited-favorites') ?? false;

  constructor() {
    super({
      cache: cacheAt('home-recommend-config'),
      fetch: fetchRecommendConfig,
      onLoad: () => this.maybeMigrateFavoriteToolIdsToV2(),
    });
    makeObservable(this, {
      favoriteIds: observableRef,
      hasEditedFavorites: observable,
      displayedFavoriteToolItems: computed,
      saveFavoriteIds: action,
    });
    // Covers a config that is already cached; without one this returns early and onLoad does the
    // work later.
    this.maybeMigrateFavoriteToolIdsToV2();
  }

  get toolZoneList(): HomeToolZone[] {
    return this.config?.tool_zone_list ?? [];
  }

  get displayedFavoriteToolItems(): HomeToolItem[] {
    return this.hasEditedFavorites
      ? this.resolveFavoriteToolItemsByIds(this.favoriteIds)
      : this.defaultFavorites;
  }

  private get favoriteItemsFromZonesOnly(): HomeToolItem[] {
    return toolsIn(this.toolZoneList).filter(({ item_id }) => this.favoriteIds.includes(item_id));
  }

  private get defaultFavorites(): HomeToolItem[] {
    return this.config?.default_favorite_tools ?? [];
  }

  /** Loads the tools only if none are cached. */
  ensureConfig(): void {
    if (!this.config) void this.fetchData();
  }

  resolveFavoriteToolItemsByIds(ids: readonly ToolId[]): HomeToolItem[] {
    const tools = [...toolsIn(this.toolZoneList), ...this.defaultFavorites];
    // The result follows the order of the ids, and an id without a tool is skipped. If a tool is
    // in both sources, the one from a zone wins.
    return ids.flatMap((id) => tools.find((tool) => tool.item_id === id) ?? []);
  }

  saveFavoriteIds(ids: ToolId[]): void {
    // The list is observed by reference, so a change needs a new array.
    this.favoriteIds = ids;
    this.hasEditedFavorites = true;
    setStorage('favorite-tool-ids', ids);
    setStorage('favorite-tool-ids-v2', true);
    setStorage('has-edited-favorites', true);
  }

  /**
   * Version 1 showed the selected tools in the order of the zones, and didn't store the defaults.
   */
  private maybeMigrateFavoriteToolIdsToV2(): void {
    // Without a config no tool is known, and migrating then would save an empty list over the
    // user's choice.
    if (!this.config || !this.hasEditedFavorites || getStorage('favorite-tool-ids-v2')) return;
    // With stored ids D, X, A, zones holding A, B, C, C, D and defaults D, E, this gives A, D, D,
    // E. The Set keeps first occurrences, so A, D, E is saved.
    const tools = [...this.favoriteItemsFromZonesOnly, ...this.defaultFavorites];
    this.saveFavoriteIds([...new Set(idsOf(tools))]);
  }
}
