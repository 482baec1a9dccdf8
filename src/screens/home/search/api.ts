/*
 * Declares the data of the home search and the two requests that load it: the config for the
 * suggestions, and the answer to one keyword in one tab. The keys of HomeSearchResults are at once
 * the tabs of the screen and the search_type sent to the server, so a new tab has to start there.
 */
import type { AnchorListItem } from '@/screens/dubbing';
import type { MaterialItem } from '@/screens/material-library';
import { request } from '@/services/request';
import type { HomeToolItem } from '../model/types';

export interface SearchTool extends HomeToolItem {
  des?: string;
  /** URL of a picture that replaces the whole card. */
  image?: string;
}

export interface HotMaterial extends MaterialItem {
  user_head?: string;
  user_name?: string;
}

/**
 * The count is text for display. The rank isn't part of the data and follows from the position in
 * the list.
 */
export type Ranked<Entry> = Entry & { hot_count_str?: string };

export interface HomeSearchHotBlock<Entry> {
  /** URL of the heading's picture. */
  image?: string;
  source_list?: Ranked<Entry>[];
}

export interface HomeSearchConfig {
  search_recommend?: { source_list?: HomeToolItem[] };
  hot_tools?: HomeSearchHotBlock<HomeToolItem>;
  hot_zhubo?: HomeSearchHotBlock<AnchorListItem>;
  hot_source?: HomeSearchHotBlock<HotMaterial>;
}

/**
 * Matches lie one level deeper than recommendations.
 */
export interface HomeSearchResult<Entry> {
  source_list?: { source_list?: Entry[] };
  recommend_info?: Entry[];
}

export interface HomeSearchResults {
  tools?: HomeSearchResult<SearchTool>;
  peiyin?: HomeSearchResult<AnchorListItem>;
  source?: HomeSearchResult<MaterialItem>;
}

export type SearchTab = keyof HomeSearchResults;

/**
 * Merges into the interface of the storage module, which gives this key a typed value.
 */
declare module '@/services/storage/keys' {
  interface StoredValues {
    'home-search-config': HomeSearchConfig;
  }
}

export const fetchHomeSearchConfig = () =>
  request<HomeSearchConfig>({ api: '/api/tamble/home/search/config', texts: ['title'] });

/**
 * The type covers the answers of all tabs, so the caller has to file each one under the tab it
 * asked for.
 */
export const fetchHomeSearchResult = (requestParams: {
  search_key: string;
  search_type: SearchTab;
}) =>
  request<HomeSearchResults[SearchTab]>({
    api: '/api/tamble/home/search/info',
    requestParams,
    texts: ['title'],
  });
