import { makeAutoObservable, observableRef } from 'mobx';
import { confirmRemoval } from '@/components';
import { readPage } from '@/platform/browsing';
import { onLifecycle } from '@/services/lifecycle';
import { getStorage, removeStorage, setStorage } from '@/services/storage';
import { originOf, resolveWebUrl, withoutLogins } from '@/services/webAddresses';

export interface SniffHistoryEntry {
  url: string;
  title?: string;
  favicon?: string;
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'source-parse-sniff-history': SniffHistoryEntry[];
  }
}

const STORAGE_KEY = 'source-parse-sniff-history';
const MAX_ENTRIES = 20;

/**
 * Several simple steps, because a malicious page could make a single regular expression run for
 * minutes.
 */
function iconOf(page: string): string | undefined {
  for (const tag of page.match(/<link[^<>]*/gi) ?? []) {
    const href = /href=(["'])(.{1,2000}?)\1/i.exec(tag)?.[2];
    if (href && /rel=["'](?:shortcut )?icon["']/i.test(tag)) return href;
  }
  return undefined;
}

/**
 * Returns the title and icon of a page. Falls back to the site's name if the page cannot be read.
 */
export async function fetchWebsiteData(url: string): Promise<Omit<SniffHistoryEntry, 'url'>> {
  const address = withoutLogins(url);
  const origin = originOf(address);
  const site = origin.replace('https://', '').replace('www.', '');
  try {
    const page = await readPage(url);
    const title = /<title[^<>]*>(.{0,300}?)<\/title>/i.exec(page)?.[1] || site;
    const icon = iconOf(page);
    const favicon = (icon && resolveWebUrl(icon, address)) || `${origin}/favicon.ico`;
    return { title, favicon: favicon.replace(/\/$/, '') };
  } catch {
    return { title: site };
  }
}

export const getDisplayTitle = ({ title, url }: SniffHistoryEntry): string =>
  title || (originOf(url).split('//')[1]?.replace('www.', '') ?? url);

/** URLs that the user has entered, newest first. */
export class SniffHistory {
  historyList: SniffHistoryEntry[] = [];

  constructor() {
    makeAutoObservable(this, { historyList: observableRef }, { autoBind: true });
    onLifecycle('accountChanged', this.loadHistory);
    onLifecycle('accountEntered', this.loadHistory);
  }

  loadHistory(): void {
    const stored = getStorage(STORAGE_KEY);
    this.historyList = Array.isArray(stored) ? stored : [];
  }

  addHistory(entry: SniffHistoryEntry): void {
    const others = this.historyList.filter(({ url }) => url !== entry.url);
    this.store([entry, ...others].slice(0, MAX_ENTRIES));
  }

  updateHistoryMeta(url: string, title?: string, favicon?: string): void {
    if (!this.historyList.some((entry) => entry.url === url)) return;
    const meta = { ...(title && { title }), ...(favicon && { favicon }) };
    this.store(
      this.historyList.map((entry) => (entry.url === url ? { ...entry, ...meta } : entry)),
    );
  }

  async fetchAndUpdateHistoryMeta(url: string): Promise<void> {
    const { title, favicon } = await fetchWebsiteData(url);
    this.updateHistoryMeta(withoutLogins(url), title, favicon);
  }

  removeHistory(url: string): void {
    this.store(this.historyList.filter((entry) => entry.url !== url));
  }

  clearHistory(): void {
    confirmRemoval('确认删除全部嗅探历史记录吗？', '删除', () => {
      removeStorage(STORAGE_KEY);
      this.loadHistory();
    });
  }

  private store(list: SniffHistoryEntry[]): void {
    this.historyList = list;
    setStorage(STORAGE_KEY, list);
  }
}
