import { makeAutoObservable } from 'mobx';
import { createRef } from 'react';
import { clearSiteData } from '@/platform/browsing';
import type { WebBrowserHandle } from '@/platform/views';
import { parseJson } from '@/services/json';
import { showToast } from '@/services/overlays';
import { single } from '@/services/single';
import { isWebUrl } from '@/services/validators';
import { resolveWebUrl, withoutLogins } from '@/services/webAddresses';
import { SnifferStatic } from './SnifferStatic';
import { SniffHistory } from './SniffHistory';
import { SniffResults } from './SniffResults';
import { uaModeOptions } from './uaModes';

/** Message of the page script. It is untrusted, because any page can post one. */
interface PageReport {
  interceptUrl?: unknown;
  videoPoster?: { videoSrc?: unknown; posterUrl?: unknown };
}

const parseReport = (text: string): PageReport => parseJson(text) ?? {};

/** State of the built-in browser that finds media in web pages. */
export class SniffController {
  static readonly shared = single(() => new SniffController());

  /**
   * URL of the last page that was opened by the app; '' for a blank page. Doesn't change when the
   * page navigates.
   */
  url = '';
  inputUrl = '';
  uaModeIndex = 0;
  isSettingsModalVisible = false;
  results = new SniffResults();
  readonly history = new SniffHistory();
  readonly browserRef = createRef<WebBrowserHandle>();

  constructor() {
    makeAutoObservable(this, { history: false, browserRef: false }, { autoBind: true });
  }

  get userAgent(): string {
    return uaModeOptions[this.uaModeIndex]!.value;
  }

  setup(): void {
    this.history.loadHistory();
    SnifferStatic.setListener('onSourceChange', this.results.setSourceList);
    SnifferStatic.startSniffer();
    SnifferStatic.updateUserAgent(this.userAgent);
  }

  unload(): void {
    SnifferStatic.stopSniffer();
    SnifferStatic.removeListener('onSourceChange');
    this.isSettingsModalVisible = false;
    this.results = new SniffResults();
    this.url = '';
    this.inputUrl = '';
  }

  /**
   * Only accepts web URLs, because URLs also come from the server, and other schemes would run
   * scripts or open files.
   */
  setUrl(url: string): void {
    if (!isWebUrl(url)) return void showToast('不支持的网址', { type: 'error' });
    // The user may have navigated to another page since.
    if (url === this.url) this.browserRef.current?.open(url);
    this.url = url;
    this.inputUrl = url;
  }

  setInputUrl(text: string): void {
    this.inputUrl = text;
  }

  didSubmitUrl(): void {
    const text = this.inputUrl.trim();
    if (!text) return;
    const url = isWebUrl(text) ? text : `https://${text}`;
    this.setUrl(url);
    // As in any browser, passwords are not stored.
    this.history.addHistory({ url: withoutLogins(url) });
    void this.history.fetchAndUpdateHistoryMeta(url);
  }

  setSettingsModalVisible(isVisible: boolean): void {
    this.isSettingsModalVisible = isVisible;
  }

  setUAModeIndex(index: number): void {
    this.uaModeIndex = index;
    SnifferStatic.updateUserAgent(this.userAgent);
  }

  didBackButtonClicked(): void {
    this.browserRef.current?.goBack();
  }

  didRefreshButtonClicked(): void {
    this.browserRef.current?.reload();
  }

  async didClearCacheButtonClicked(): Promise<void> {
    try {
      this.browserRef.current?.clear();
      await clearSiteData();
      // Otherwise the visible page would still look logged in.
      this.browserRef.current?.reload();
      showToast('已清除!', { type: 'success' });
    } catch {
      showToast('清除失败，请重试', { type: 'error' });
    }
  }

  onBrowserShouldStartLoadWithRequest({ url }: { url: string }): boolean {
    if (isWebUrl(url)) SnifferStatic.addUrlToQueue(url);
    return true;
  }

  onBrowserLoadStart({ url, title }: { url: string; title: string }): void {
    if (isWebUrl(url)) SnifferStatic.startLoadNewWeb({ url, title, currentTitle: title });
    if (title && title !== url) this.history.updateHistoryMeta(url, title);
  }

  onBrowserMessage({ url: pageUrl, data }: { url: string; data: string }): void {
    const { interceptUrl: url, videoPoster } = parseReport(data);
    if (typeof url === 'string' && isWebUrl(url)) SnifferStatic.startLoadNewWeb({ url });
    const [video, poster] = [videoPoster?.videoSrc, videoPoster?.posterUrl].map(
      (written) => typeof written === 'string' && resolveWebUrl(written, pageUrl),
    );
    if (video && poster) this.results.addVideoPoster(video, poster);
  }
}
