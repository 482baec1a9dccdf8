/*
 * Keeps the selected tab on top of a cached remote configuration. `setup` records an index and an
 * optional kind, looks for the kind among the tabs already present and starts a load; the `onLoad`
 * callback repeats the search. A match replaces the index and clears the request, so later loads
 * leave the user's choice alone.
 */
import { makeAutoObservable } from 'mobx';
import type { GonglueEntry } from '@/media/player';
import { offerShownScreen } from '@/services/deepLinks';
import { RemoteValue } from '@/services/RemoteValue';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { cacheAt } from '@/services/storage';
import { fetchPlatformSupportConfig, type PlatformTab } from './config';

/**
 * One shared array, so `tabs` returns the same reference as long as there is no configuration.
 */
const NO_TABS: PlatformTab[] = [];

export class PlatformSupportController {
  static readonly shared = single(() => new PlatformSupportController());

  readonly config = new RemoteValue({
    cache: cacheAt('platform-support-config'),
    fetch: fetchPlatformSupportConfig,
    onLoad: () => this.applyRequestedKind(),
  });
  refreshing = false;
  private chosenIndex = 0;
  /** Tab to open when the configuration has loaded. */
  private requestedKind: string | undefined = undefined;

  constructor() {
    // The screen passes `refresh`, `unload` and `setActiveTabIndex` as bare functions; `autoBind`
    // keeps their `this`.
    makeAutoObservable(this, {}, { autoBind: true });
    offerShownScreen('PlatformSupport', () => this);
  }

  get tabs(): PlatformTab[] {
    return this.config.value?.tab_info_list ?? NO_TABS;
  }

  get activeTabIndex(): number {
    // An index without a tab reads as 0, but the chosen one is kept: with three tabs, 7 gives 0.
    return this.tabs[this.chosenIndex] ? this.chosenIndex : 0;
  }

  get activeTab(): PlatformTab | undefined {
    return this.tabs[this.activeTabIndex];
  }

  get contentList(): GonglueEntry[] {
    return this.activeTab?.content_list ?? [];
  }

  setup(tab = 0, tabType?: string): void {
    this.chosenIndex = Number(tab);
    this.requestedKind = tabType;
    this.applyRequestedKind();
    void this.config.load();
  }

  unload(): void {
    this.chosenIndex = 0;
    this.requestedKind = undefined;
  }

  setActiveTabIndex(index: number): void {
    this.chosenIndex = index;
  }

  setRefreshing(isRefreshing: boolean): void {
    this.refreshing = isRefreshing;
  }

  async refresh(): Promise<void> {
    this.setRefreshing(true);
    await this.config.fetch().catch((error) => reportFailure(error));
    this.setRefreshing(false);
  }

  private applyRequestedKind(): void {
    const kind = this.requestedKind;
    if (!kind) return;
    const index = this.tabs.findIndex(
      ({ tab_type = '' }) => tab_type === kind || /web|pc/.test(tab_type),
    );
    // The request stays pending, so the next load can still fulfil it.
    if (index < 0) return;
    this.chosenIndex = index;
    this.requestedKind = undefined;
  }
}
