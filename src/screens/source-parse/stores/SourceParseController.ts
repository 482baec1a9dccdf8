/*
 * Keeps the configuration of the link extraction screens together with the user's choices in it:
 * active tab, server line, guide state, preview and download animation. A configuration comes from
 * the cache, the server or setConfig, and fitChoices then adapts the saved choices to it. Getters
 * derive open tabs and lines from the current configuration, so indices refer to those lists and
 * are clamped when read. A copied link arrives as one general event and is passed on as the event
 * of the active tab.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { DownloadSettingsStore, type Point } from '@/screens/download';
import { type AppEvents, emitter } from '@/services/emitter';
import { quietly } from '@/services/quietly';
import { RemoteValue } from '@/services/RemoteValue';
import { single } from '@/services/single';
import { cacheAt, getStorage, setStorage } from '@/services/storage';
import { fetchSourceParseConfig, fetchSourceParseTipConfig } from '../model/api';
import { clampIndex } from '../model/clampIndex';
import {
  isSingleParseTab,
  openTabs,
  type SourceParseConfig,
  type SourceParseLineNode,
  type SourceParseTabInfo,
  type SourceParseTipConfigItem,
} from '../model/configuration';
import type { SourceInfoItem, WithInfoList } from '../model/parseResult';
import {
  prefetchSourceParseConfigImages,
  prefetchSourceParseOpenTabSubContent,
  prefetchSourceParseTipConfigImages,
} from './imagePrefetch';
import { findPreferredLine, rememberLine } from './linePreference';

/**
 * Adds the types of this store's keys to the shared storage, so reads and writes of them are
 * checked.
 */
declare module '@/services/storage/keys' {
  interface StoredValues {
    'source-parse-config': SourceParseConfig;
    'tab-source-parse': number;
    'source-parse-float-guide-expanded': boolean;
  }
}

const storageKeys = {
  tab: 'tab-source-parse',
  guide: 'source-parse-float-guide-expanded',
} as const;

/**
 * In milliseconds. Downloads started from a tap wait this long, and startDownloadAddAnim uses it
 * to space out flights.
 */
export const DOWNLOAD_ADD_ANIM_DURATION = 700;
/** With more downloads at once, no icon flies. */
const MAX_FLYING = 10;

/** Events for passing a copied link to the visible tab, if it isn't the one for single links. */
const _clipboardEventMap: Record<string, keyof AppEvents & `clipboardLinkParse${string}`> = {
  source_parse_batch: 'clipboardLinkParseBatch',
  source_parse_sniff: 'clipboardLinkParseSniff',
  source_parse_profile: 'clipboardLinkParseProfile',
};

/** Example: "SourceParseWechatVideo" becomes "source_parse_wechat_video". */
const tabTypeOfPage = (page: string): string =>
  page === 'SourceParse'
    ? 'source_parse_single'
    : page
        .replace(/[A-Z]/g, (capital) => `_${capital}`)
        .toLowerCase()
        .replace(/^_/, '');

/** Config, tabs and server line of link extraction, shared by its pages. */
export class SourceParseController {
  static readonly shared = single(() => new SourceParseController());

  tipConfigList: SourceParseTipConfigItem[] = [];
  /**
   * An index into the open tabs, saved in an earlier session. It may not fit until fitChoices has
   * run, so read activeTab for the actual tab.
   */
  activeTabIndex = getStorage(storageKeys.tab) ?? 0;
  isLineNodeModalVisible = false;
  /**
   * Not saved as an index. The chosen line is remembered through linePreference and looked up
   * again in each new configuration.
   */
  selectedLineNodeIndex = 0;
  isFloatGuideContentVisible = getStorage(storageKeys.guide) ?? true;
  isPreviewModalVisible = false;
  previewSourceList: SourceInfoItem[] = [];
  isDownloadAddAnimVisible = false;
  /** Position of the tap. */
  startAnimPosition: Point | null = null;
  /** Centre of the download manager's button. */
  targetAnimPosition: Point | null = null;
  private readonly configuration = new RemoteValue({
    cache: cacheAt('source-parse-config'),
    fetch: () => fetchSourceParseConfig(),
    // A configuration whose tabs are all closed counts as having no content.
    hasContent: (config) => openTabs(config).length > 0,
    // Choices are fitted first, so that the prefetch receives a tab index that exists in the new
    // configuration.
    onLoad: (config) => {
      this.fitChoices();
      prefetchSourceParseConfigImages(config, this.activeTabIndex);
    },
  });
  /**
   * Time of the last flight in milliseconds. Starting at 0 lets the first one pass the spacing
   * check.
   */
  private lastFlight = 0;
  /**
   * Mirrors the subscription to the emitter. Change it only together with on and off, or links are
   * handled twice or never.
   */
  private isListening = false;

  constructor() {
    makeAutoObservable<SourceParseController, 'configuration' | 'lastFlight' | 'isListening'>(
      this,
      {
        // The server's records are replaced, never changed.
        tipConfigList: observableRef,
        previewSourceList: observableRef,
        configuration: false,
        lastFlight: false,
        isListening: false,
      },
      { autoBind: true },
    );
    // A cached configuration may already be present here, and the saved tab index has to match it
    // before a screen reads it.
    if (this.config) this.fitChoices();
    this.listen();
  }

  get config(): SourceParseConfig | undefined {
    return this.configuration.value;
  }

  get hasConfigFailed(): boolean {
    return this.configuration.hasFailed;
  }

  get tabs(): SourceParseTabInfo[] {
    return openTabs(this.config);
  }

  /**
   * Clamping covers the time before fitChoices has corrected an index. The result is undefined
   * while there are no open tabs.
   */
  get activeTab(): SourceParseTabInfo | undefined {
    return this.tabs[clampIndex(this.activeTabIndex, this.tabs)];
  }

  /** Returns a tab of the configuration, even if it is closed. */
  findTab(tabType: string): SourceParseTabInfo | undefined {
    return this.config?.tab_info_list?.find((tab) => tab.tab_type === tabType);
  }

  /**
   * The list comes from the server, so anything but an array is treated as empty.
   */
  get lineNodes(): SourceParseLineNode[] {
    const list = this.config?.line_node_list;
    return Array.isArray(list) ? list : [];
  }

  get selectedLineNode(): SourceParseLineNode | null {
    return this.lineNodes[clampIndex(this.selectedLineNodeIndex, this.lineNodes)] ?? null;
  }

  /** Shows cached data at once, and then the server's responses. */
  init(): void {
    void this.configuration.load();
    quietly(this.getTipConfigList());
  }

  /**
   * Can follow the constructor or an unload. It requests the data again, while listen ignores a
   * second subscription.
   */
  setup(): void {
    this.init();
    this.listen();
  }

  /**
   * The handler is bound once per instance, so this is the same function that listen registered,
   * which off needs to find it.
   */
  unload(): void {
    emitter.off('clipboardLinkParse', this.clipboardLinkParseHandler);
    this.isListening = false;
  }

  /** Without a configuration the screen is empty, so request it again whenever the user returns. */
  retryWithoutConfig(): void {
    // The loading check keeps repeated returns to the screen from starting overlapping requests.
    if (!this.config && !this.configuration.isLoading) this.init();
  }

  setConfig(config: SourceParseConfig): void {
    // The value must be set before fitting, because fitChoices reads tabs and lines through the
    // getters.
    this.configuration.set(config);
    this.fitChoices();
  }

  setTipConfigList(list: SourceParseTipConfigItem[]): void {
    this.tipConfigList = list;
  }

  /**
   * Expects an index into the open tabs and saves it unchecked. The guides of the newly chosen tab
   * are prefetched here, since loading the configuration prefetches those of the tab active at
   * that time.
   */
  setActiveTabIndex(index: number): void {
    this.activeTabIndex = index;
    setStorage(storageKeys.tab, index);
    if (this.config) prefetchSourceParseOpenTabSubContent(this.config, index);
  }

  /**
   * Searches open tabs only. With single, a closed text, wechat_video and batch, the batch tab is
   * at 2, while text returns false and leaves the selection alone.
   */
  switchToTabByType(tabType: string): boolean {
    const index = this.tabs.findIndex((tab) => tab.tab_type === tabType);
    if (index < 0) return false;
    this.setActiveTabIndex(index);
    return true;
  }

  /**
   * A page without an open tab keeps the current tab, since the result is ignored.
   */
  switchToTabByPage(page: string): void {
    this.switchToTabByType(tabTypeOfPage(page));
  }

  setLineNodeModalVisible(isVisible: boolean): void {
    this.isLineNodeModalVisible = isVisible;
  }

  setSelectedLineNodeIndex(index: number): void {
    this.selectedLineNodeIndex = index;
    // Remembers the record itself, because its position may differ in the next configuration. An
    // index without a line changes the selection but not the memory.
    const line = this.lineNodes[index];
    if (line) rememberLine(line);
  }

  setFloatGuideContentVisible(isVisible: boolean): void {
    this.isFloatGuideContentVisible = isVisible;
    setStorage(storageKeys.guide, isVisible);
  }

  setPreviewModalVisible(isVisible: boolean): void {
    this.isPreviewModalVisible = isVisible;
  }

  setPreviewSourceList(list: SourceInfoItem[]): void {
    this.previewSourceList = list;
  }

  /**
   * The list is set before the modal opens, so the modal doesn't show the previous result's items.
   * A missing list becomes an empty one.
   */
  showPreview({ info_list = [] }: WithInfoList): void {
    this.setPreviewSourceList(info_list);
    this.setPreviewModalVisible(true);
  }

  setDownloadAddAnimVisible(isVisible: boolean): void {
    this.isDownloadAddAnimVisible = isVisible;
  }

  setStartAnimPosition(point: Point | null): void {
    this.startAnimPosition = point;
  }

  setTargetAnimPosition(point: Point | null): void {
    this.targetAnimPosition = point;
  }

  /** Animates an icon from the tap to the download manager's button. */
  startDownloadAddAnim(point: Point, count = 1): void {
    const now = Date.now();
    if (!DownloadSettingsStore.shared().showDownloadFlyAnim || count > MAX_FLYING) return;
    // Flights start at least 800 ms apart: the 700 ms animation plus a pause of 100. After one at
    // 10000, a tap at 10500 is skipped and one at 10800 flies. Skipped taps don't move lastFlight,
    // so they never delay the next flight.
    if (now - this.lastFlight < DOWNLOAD_ADD_ANIM_DURATION + 100) return;
    this.lastFlight = now;
    this.setStartAnimPosition(point);
    this.setDownloadAddAnimVisible(true);
  }

  /** The selected line or tab may no longer exist. */
  private fitChoices(): void {
    // The line is looked up afresh on each configuration, since the old index may now point to
    // another line.
    this.selectedLineNodeIndex = findPreferredLine(this.lineNodes);
    // Checks only the range. With a saved index of 2 and one open tab left, the index becomes 0 in
    // memory and in storage. An index that still fits is kept, even if another tab now has that
    // position.
    const isKnown = this.activeTabIndex >= 0 && this.activeTabIndex < this.tabs.length;
    if (isKnown || this.activeTabIndex === 0) return;
    this.activeTabIndex = 0;
    // Written directly, because setActiveTabIndex would also start a prefetch.
    setStorage(storageKeys.tab, 0);
  }

  private listen(): void {
    if (this.isListening) return;
    this.isListening = true;
    emitter.on('clipboardLinkParse', this.clipboardLinkParseHandler);
  }

  private clipboardLinkParseHandler(text: string): void {
    // Single-link tabs are recognised first, and the others by the map. A tab in neither, such as
    // wechat_video, gets no event and the link is dropped.
    const event = isSingleParseTab(this.activeTab)
      ? 'clipboardLinkParseSingle'
      : _clipboardEventMap[this.activeTab?.tab_type ?? ''];
    if (event) emitter.emit(event, text);
  }

  private async getTipConfigList(): Promise<void> {
    const answer = await fetchSourceParseTipConfig();
    // An answer that isn't an array clears the tips. If the request fails, this line isn't reached
    // and the present tips stay.
    const list = Array.isArray(answer) ? answer : [];
    this.setTipConfigList(list);
    prefetchSourceParseTipConfigImages(list);
  }
}
