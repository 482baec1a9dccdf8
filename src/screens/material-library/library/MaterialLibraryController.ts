/*
 * Keeps the selected tab of the material library and loads what it shows, first the config with
 * the list of tabs and then the content of the selected tab. Both setup and refresh keep that
 * order, because the tab request takes its id from activeTabId, which the config sets. Loaded
 * content stays in a map per tab, so returning to a tab needs no request. An answer is used only
 * if its tab is the selected one when it arrives.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { quietly } from '@/services/quietly';
import { single } from '@/services/single';
import { fetchMaterialLibraryConfig, fetchMaterialLibraryTabConfig } from '../model/api';
import type { MaterialLibraryConfig, MaterialTabConfig } from '../model/types';

/** State shared by Home's page and the screen of the material library. Nothing is stored. */
export class MaterialLibraryController {
  static readonly shared = single(() => new MaterialLibraryController());

  config: MaterialLibraryConfig | null = null;
  headerConfig: MaterialLibraryConfig['header_config'] | null = null;
  activeTabId = '';
  tabConfig: MaterialTabConfig | null = null;
  loading = false;
  refreshing = false;
  private readonly tabConfigCache = new Map<string, MaterialTabConfig>();
  private isSettingUp = false;

  constructor() {
    makeAutoObservable<this, 'tabConfigCache'>(
      this,
      {
        config: observableRef,
        headerConfig: observableRef,
        tabConfig: observableRef,
        tabConfigCache: false,
      },
      { autoBind: true },
    );
  }

  /** Whether there is no content and no pending request. */
  get hasFailed(): boolean {
    if (this.isSettingUp || this.loading || this.refreshing) return false;
    return !this.config || (!!this.activeTabId && !this.tabConfig);
  }

  /** Called when a view appears and by its retry button. Loads what is missing after a failure. */
  async setup(): Promise<void> {
    // hasFailed is also true before anything was requested, so the first call passes here, while
    // calls during a request or after a success return.
    if (!this.hasFailed) return;
    this.isSettingUp = true;
    if (!this.config) await this.getConfig().catch(() => {});
    runInAction(() => {
      // The flag falls in the same action in which getTabConfig raises loading, so hasFailed
      // doesn't turn true between the two requests.
      this.isSettingUp = false;
      quietly(this.getTabConfig());
    });
  }

  setActiveTabId(id: string): void {
    if (id === this.activeTabId) return;
    this.select(id);
    quietly(this.getTabConfig());
  }

  async refresh(): Promise<void> {
    if (this.refreshing) return;
    this.refreshing = true;
    try {
      await this.getConfig();
      await this.getTabConfig({ force: true });
    } finally {
      runInAction(() => {
        this.refreshing = false;
      });
    }
  }

  private async getConfig(): Promise<void> {
    const config = await fetchMaterialLibraryConfig();
    if (config) this.setConfig(config);
  }

  private setConfig(config: MaterialLibraryConfig): void {
    this.config = config;
    this.headerConfig = config.header_config ?? this.headerConfig;
    // A refresh therefore goes back to the first tab. Without tabs the id is empty and
    // getTabConfig sends nothing.
    this.select(config.tab_list?.[0]?.tab_id ?? '');
  }

  /**
   * Changes the content together with the selection, so that a tab never shows another one's
   * materials.
   */
  private select(id: string): void {
    this.activeTabId = id;
    this.tabConfig = this.tabConfigCache.get(id) ?? null;
    // The request of the tab just left won't clear this any more, since its id no longer matches.
    this.loading = false;
  }

  private setLoading(isLoading: boolean): void {
    this.loading = isLoading;
  }

  private async getTabConfig({ force = false } = {}): Promise<void> {
    const id = this.activeTabId;
    if (!id || (!force && this.tabConfigCache.has(id))) return;
    this.setLoading(true);
    try {
      // An absent answer becomes an empty object, which counts as loaded and not as failed.
      const content = (await fetchMaterialLibraryTabConfig(id)) ?? {};
      if (id === this.activeTabId) this.tabConfigCache.set(id, content);
    } finally {
      // Runs after a failure too: the tab then gets its older content, or null, which hasFailed
      // reports.
      if (id === this.activeTabId) this.select(id);
    }
  }
}
