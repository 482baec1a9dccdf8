/*
 * Fetches the tab configuration and answers questions about it: which tab is of a given kind, how
 * a tab is titled and which entries are videos, plain pictures or linked pictures. Titles and the
 * official-site entry both rest on the same search for a tab. Missing lists count as empty.
 */
import type { PictureTab } from '@/components';
import type { GonglueEntry } from '@/media/player';
import { request } from '@/services/request';

export interface PlatformTab extends PictureTab {
  content_list?: GonglueEntry[];
}

export interface PlatformSupportConfig {
  title_image?: string;
  tab_info_list?: PlatformTab[];
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'platform-support-config': PlatformSupportConfig;
  }
}

export const fetchPlatformSupportConfig = () =>
  request<PlatformSupportConfig>({ api: '/api/tamble/platform-support/config' });

/**
 * `position` counts from 0. The lookahead in the last pattern refuses a `pc` type that also
 * contains `web` or `plugin`, so `pc_web` is no desktop tab.
 */
const KINDS = {
  web: { title: '网页端', position: 1, words: /web|网页/ },
  plugin: { title: '插件端', position: 2, words: /plugin|extension|插件/ },
  desktop: { title: '电脑端', position: 3, words: /desktop|^(?!.*(?:web|plugin)).*pc/ },
};

/** With all tabs, their order is fixed. If some are missing, they are found by keywords. */
export function findPlatformSupportTab(tabs: readonly PlatformTab[], kind: keyof typeof KINDS) {
  const { position, words } = KINDS[kind];
  return tabs.length >= 4 ? tabs[position] : tabs.find((tab) => words.test(tab.tab_type ?? ''));
}

export function titleOfPlatformTab(tab: PictureTab, tabs: readonly PlatformTab[]): string {
  const kinds = Object.keys(KINDS) as (keyof typeof KINDS)[];
  // Compares by identity, so `tab` must be an element of `tabs`; a copy with equal fields gets the
  // fallback title.
  const kind = kinds.find((name) => findPlatformSupportTab(tabs, name) === tab);
  return kind ? KINDS[kind].title : '小程序';
}

const itemsOf = (tab?: PlatformTab) => tab?.content_list ?? [];

export const extractTabVideos = (tab?: PlatformTab): GonglueEntry[] =>
  itemsOf(tab).filter((item) => item.video_url);

export const extractWebGuideImages = (tab?: PlatformTab): GonglueEntry[] =>
  itemsOf(tab).filter(
    (item) => item.image_url && !item.video_url && !item.image_dp_actions?.length,
  );

export function pickOfficialSiteRow(config?: PlatformSupportConfig): GonglueEntry | undefined {
  const tabs = config?.tab_info_list ?? [];
  const lastLink = (items: GonglueEntry[]) =>
    items.filter((item) => item.image_url && item.image_dp_actions?.length).at(-1);
  // Entries of all tabs are searched, in tab order, only if the web tab is missing or has no
  // linked picture.
  return lastLink(itemsOf(findPlatformSupportTab(tabs, 'web'))) ?? lastLink(tabs.flatMap(itemsOf));
}
